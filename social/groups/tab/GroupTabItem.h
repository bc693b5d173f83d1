#pragma once

#include "engine/reflect/Reflected.h"
#include "social/hub/tabs/SetupSocialTabItemComponent.h"

namespace dezaz {
class Badge;
class Label;
}  // namespace dezaz

namespace dezaz::social {

class AcceptIgnoreButtons;
class GroupEmblem;

// An invitation, or one of the player's groups with the last message and unread count of its chat.
class GroupTabItem final : public SetupSocialTabItemComponent {
public:
    void Setup(const SocialTabItemInfo& item) override;

private:
    REFLECTED(GroupTabItem)

    void OnTap();
    void Accept();
    void Ignore();
    Action AfterAnswer();

    Ref<GroupEmblem> emblem;
    Ref<Label> groupNameText;
    Ref<Label> groupCommentText;
    Ref<Badge> unseenMessages;
    Ref<AcceptIgnoreButtons> acceptIgnoreRequest;
    SocialTabItemInfo item_;
};

}  // namespace dezaz::social
