/*
 * Loads the open group and fills its profile. Execute fetches the group, OnComplete then fetches
 * the player's own groups to learn whether he is a member, and after both replies the sections and
 * contents are shown. One overlay spans the two requests. Other code reloads the profile through
 * ShowChange, which also refreshes the group chat. The shared data fields for the name cost and
 * the unlocked options are written here for the popups and menus that read them.
 */
#include "social/groups/profile/SetupProfileComponent.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "foundation/ui/toast/ToastController.h"
#include "server/request/ServerRequest.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/GroupMember.h"
#include "social/groups/widgets/GroupEmblem.h"
#include "social/groups/widgets/GroupLevelBar.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

namespace {

void StoreUnlockedOptions(int groupId, int xp) {
    const auto store = [=](const GroupLevelsConfiguration& options) {
        using namespace data;
        // The reply may come after another group was opened, and these fields are shared, so late
        // options for the old group are dropped.
        if (groupId != OpenGroupId()) return;
        Field<HasGroupSearchableOption>().SetValue(xp >= options.IsSearchableOptionOnThreshold);
        Field<GroupSearchableLevelRequried>().SetValue(GroupLevelPosition(options.IsSearchableOptionOnThreshold) + 1);
        Field<HasGroupHideMemberOption>().SetValue(true);
        Field<HasGroupNicknameOption>().SetValue(xp >= options.NicknameOptionOnThreshold);
    };
    // There is no failure handler: the fields then keep their former values.
    GroupServer().RetrieveLevelsConfiguration(store, {});
}

// Counts the listed members, or takes MembersCount when the list is empty. With no list, a count
// of 12, a MembersLimit of 0, a Capacity of 30 and a level reward of 5, the text is 12/35 in
// Persian digits.
std::string MemberCountText(const GroupResponse& group) {
    const int count = group.Members.empty() ? group.MembersCount : static_cast<int>(group.Members.size());
    const int limit = group.Type.MembersLimit == 0 ? group.Capacity : group.Type.MembersLimit;
    return ToPersianDigits(Format("{}/{}", count, limit + group.CurrentLevel.AdditionalMemberReward));
}

}  // namespace

REFLECT(SetupProfileComponent, Base(Component), state, groupBanner, emblem, levelBar, groupName, groupId, description,
        membersCount, membersContent, HideMemberView, ownerSection, memberSection, guestSectionPublicGroup,
        guestSectionPrivateGroup, guestSectionPrivateGroupClose, Operation(Execute))

void SetupProfileComponent::ShowChange() {
    // The profile may not be in the scene, but the chat is refreshed regardless.
    if (auto* profile = Scene::Find<SetupProfileComponent>()) profile->Execute();
    RefreshGroupChat();
}

void SetupProfileComponent::Execute() {
    data::Overlay().StartShowingLoadingOverlay();
    const auto onGroup = [profile = Ref(this)](const GroupResponse& group) {
        // If the profile is gone, no second request follows to end the overlay, so it is stopped
        // here. Otherwise it stays up for OnComplete.
        profile ? profile->OnComplete(group) : data::Overlay().StopShowingLoadingOverlay();
    };
    GroupServer().RetrieveGroup(
        OpenGroupId(), onGroup,
        server::IgnoringReply(data::AfterOverlay(Action(Bind(this, &SetupProfileComponent::OnFail)))));
}

void SetupProfileComponent::OnComplete(const GroupResponse& group) {
    StoreUnlockedOptions(group.Id, group.CurrentXp);
    data::Field<data::ChangeNameCost>().SetValue(ToText(group.Type.Change_Name_Cost.Amount));
    // Captures the group by value, because the reply may come after OnComplete has returned and
    // its reference no longer holds.
    const auto onOwnGroups = [this, group](const std::vector<GroupData>& own) {
        ShowSections(FindIf(own, [&](const GroupData& each) { return each.Id == group.Id; }), group.JoinMemberState);
        SetupProfilePopup(group);
    };
    GroupServer().MyGroups(data::AfterOverlay<const std::vector<GroupData>&>(Bind(this, onOwnGroups)),
                           data::AfterOverlay(Action(Bind(this, &SetupProfileComponent::OnFail))));
}

void SetupProfileComponent::OnFail() {
    foundation::Toast(connectionFailedText);
    // A failed reload leaves content already on screen; the failed view is for a profile that has
    // none yet.
    if (state->GetState() != LoadStateView::State::Content) state->ShowFailed();
}

void SetupProfileComponent::SetupProfilePopup(const GroupResponse& group) {
    state->ShowContent();
    groupBanner->SetSprite(GroupPicture(GroupPictureKind::Banner, group.BannerImage));
    const GroupProgress progress = GroupProgress::Of(group);
    emblem->Show(group.Image, progress.frame);
    levelBar->Show(progress);
    groupName->SetText(group.Name);
    groupId->SetText(ToPersianDigits(group.Id));
    description->SetText(group.Info);
    description->GetObject().Parent()->SetActive(!group.Info.empty());
    membersCount->SetText(MemberCountText(group));
    GenerateMembers(group);
}

void SetupProfileComponent::GenerateMembers(const GroupResponse& group) {
    // Must precede the list calls below, because rows are filled by index from members_.
    members_ = group.Members;
    HideMemberView->SetActive(group.HideMembers && members_.empty());
    // After a change the list stays where it was scrolled to.
    if (membersContent->Count() > 0) return membersContent->SetCount(members_.size());
    // Reached while the list is still empty. The callback reads members_ at the time of filling,
    // so later reloads need just a new count.
    membersContent->Show<GroupMember>(members_.size(),
                                      [this](GroupMember& row, int index) { row.Setup(members_[index]); });
}

// A member who manages the group sees both the owner and member sections; a guest sees the one
// that matches the policy.
void SetupProfileComponent::ShowSections(bool isMember, GroupAccessibilityType policy) {
    ownerSection->SetActive(isMember && ManagesOpenGroup());
    memberSection->SetActive(isMember);
    guestSectionPublicGroup->SetActive(!isMember && policy == GroupAccessibilityType::open);
    guestSectionPrivateGroup->SetActive(!isMember && policy == GroupAccessibilityType::request_only);
    guestSectionPrivateGroupClose->SetActive(!isMember && policy == GroupAccessibilityType::close);
}

}  // namespace dezaz::social
