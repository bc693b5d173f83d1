/*
 * Declares the popup that shows one player's profile, holding references to the labels, the avatar
 * and the scene objects it is made of. Presses leave it through two actions, so whoever opens the
 * popup decides what a friend request or a copied id leads to.
 */
#pragma once

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Label;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

struct ProfileResponse;

class InGameProfileView final : public PopupView {
public:
    // Until then it shows a spinner.
    void ShowProfile(const ProfileResponse& profile, const Sprite& avatar);
    // Goes through the reference without a test, so the maturity object has to be bound before
    // this is called.
    void SetMaturityPresentationActivation(bool isActive) { maturityLevelContent->SetActive(isActive); }

    Action onSendFriendRequest;
    Action onVelkorIdCopied;

private:
    REFLECTED(InGameProfileView)
    void SendFriendRequest() { Call(onSendFriendRequest); }
    void CopyVelkorId();

    Ref<SceneObject> waiting;
    Ref<SceneObject> details;
    Ref<Image> avatarImage;
    Ref<Label> usernameText;
    Ref<Label> velkorIdText;
    Ref<Label> medalCountText;
    Ref<Label> trophyCountText;
    Ref<Label> cityWinCountText;
    Ref<Label> dezazWinCountText;
    Ref<Label> magicianWinCountText;
    Ref<Label> maturityLevelText;
    Ref<SceneObject> maturityLevelContent;
};

}  // namespace dezaz::match
