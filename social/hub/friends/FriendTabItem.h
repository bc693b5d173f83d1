/*
 * Declares a row that can be set up repeatedly, each time for another item.
 */
#pragma once

#include "engine/base/Math.h"
#include "engine/reflect/Reflected.h"
#include "social/hub/friends/ProfileTap.h"
#include "social/hub/tabs/SetupSocialTabItemComponent.h"

namespace dezaz {
class CanvasGroup;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::social {

class AcceptIgnoreButtons;

// A request, a friend or a playmate.
class FriendTabItem final : public SetupSocialTabItemComponent {
public:
    void Setup(const SocialTabItemInfo& item) override;
    void Blink() override;

private:
    REFLECTED(FriendTabItem)

    void OnDisabled() override;
    // OnTap, Accept and Ignore are also listed as operations in REFLECT, so a rename must reach
    // that list.
    void OnTap();
    void Accept();
    void Ignore();
    Routine Glow();

    Ref<data::OtherUserPresenter> player;
    Ref<SceneObject> onlineState;
    Ref<Image> onlineStateImage;
    Ref<Label> stateText;
    Ref<SceneObject> pinIcon;
    Ref<AcceptIgnoreButtons> acceptReject;
    Ref<CanvasGroup> glow;
    // By tabItemStateType.
    std::vector<Color> stateColor;
    // Taps and answers take their ids from here, so it must match what is on screen.
    SocialTabItemInfo item_;
    // One for each row, so a tap on one row does not hold up another.
    ProfileTap profileTap_;
};

}  // namespace dezaz::social
