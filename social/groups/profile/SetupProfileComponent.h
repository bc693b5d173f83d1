#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/groups/api/GroupResponse.h"
#include "social/hub/friends/ProfileTap.h"

namespace dezaz {
class Image;
class Label;
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social {

class GroupEmblem;
class GroupLevelBar;

// The open group as its viewer may see it: header, members, and the buttons of his role.
class SetupProfileComponent final : public Component {
public:
    // After a change of the group: the profile, if one is open, and the chat under it read the group again.
    static void ShowChange();

    void SetupProfilePopup(const GroupResponse& group);
    void ShowMemberProfile(int playerId) { memberTap_.OpenFromList(this, playerId); }

private:
    REFLECTED(SetupProfileComponent)

    void OnStart() override { Execute(); }
    void Execute();
    void OnComplete(const GroupResponse& group);
    void OnFail();
    void GenerateMembers(const GroupResponse& group);
    void ShowSections(bool isMember, GroupAccessibilityType policy);

    Ref<LoadStateView> state;
    Ref<Image> groupBanner;
    Ref<GroupEmblem> emblem;
    Ref<GroupLevelBar> levelBar;
    Ref<Label> groupName, groupId, description, membersCount;
    Ref<RecyclingListView> membersContent;
    Ref<SceneObject> HideMemberView;
    Ref<SceneObject> ownerSection, memberSection;
    Ref<SceneObject> guestSectionPublicGroup, guestSectionPrivateGroup, guestSectionPrivateGroupClose;
    std::vector<GroupMemberRecord> members_;
    ProfileTap memberTap_;
};

}  // namespace dezaz::social
