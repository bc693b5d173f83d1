/*
 * Shows the chosen avatar's full figure and reports its ID to the caller. The preset and later
 * picks go through one handler, so the figure and the reported ID change together.
 */
#include "server/screens/SignupAvatarCard.h"

#include "data/assets/resolution/AssetManagerService.h"
#include "engine/base/Bind.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/UiSound.h"
#include "server/screens/SignupSignInSelectAvatarController.h"

namespace dezaz::server {

REFLECT(SignupAvatarCard, figure, choice)

void SignupAvatarCard::Setup(Callback<const std::string&> setCurrentSelectedAvatarId) {
    constexpr char presetAvatar[] = "2";
    auto onPicked = Bind(this, [this, setCurrentSelectedAvatarId](const std::string& avatarId, bool isOwned) {
        ShowAvatar(avatarId, isOwned);
        Call(setCurrentSelectedAvatarId, avatarId);
    });
    foundation::PlayUiSound(data::SoundType::OpenPopup);
    // Picks the preset as if the player had done so, which gives the caller an ID even if nothing
    // else is chosen.
    onPicked(presetAvatar, true);
    choice->Setup(onPicked, {});
}

void SignupAvatarCard::ShowAvatar(const std::string& avatarId, bool isOwned) {
    constexpr float silhouette = 0.078f;
    const auto avatar = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(avatarId);
    // An unknown ID or an avatar without a full-body figure empties the card, so the previous
    // figure does not linger.
    if (!avatar || !avatar->fullbody) return figure->Clear();
    figure->SetSkeleton(avatar->fullbody);
    figure->Play(avatar->startingAnimation);
    // An avatar not owned is tinted almost black: 0.078 of 255 is about 20 per channel, at full
    // opacity.
    figure->SetColor(isOwned ? Color::White() : Color{silhouette, silhouette, silhouette, 1});
}

}  // namespace dezaz::server
