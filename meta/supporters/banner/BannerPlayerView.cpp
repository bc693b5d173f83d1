/*
 * Fills one player's part of a banner: the avatar, the name and the plate behind it. Show can be
 * called again for another player and keeps his id for OpenProfile, which is listed as an
 * operation in REFLECT and has no caller in the code here.
 */
#include "meta/supporters/banner/BannerPlayerView.h"

#include "data/assets/PlayerGoldenNameTheme.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "meta/profile/OtherProfile.h"
#include "meta/supporters/banner/SupporterPicture.h"

namespace dezaz::meta {

REFLECT(BannerPlayerView, button, avatarIcon, backgroundImage, playerNameText, Operation(OpenProfile))

void BannerPlayerView::Show(const std::optional<BannerPlayer>& player, const std::string& plateUrl) {
    // Without a player the whole part is hidden, and the early return leaves the earlier id and
    // pictures in place until the next player comes.
    SetActive(player.has_value());
    if (!player) return;
    userId_ = player->userId;
    const auto avatar = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(ToText(player->avatarId));
    // The default covers both an avatar id without an asset and an asset without a sprite.
    avatarIcon->SetSprite(avatar && avatar->sprite ? avatar->sprite : Sprite::Find("avatars/Default"));
    playerNameText->SetText(Isolate(player->name));
    data::PlayerGoldenNameTheme::Apply(&playerNameText->GetObject(), player->profileTheme);
    ShowSupporterPicture(*backgroundImage, plateUrl);
}

void BannerPlayerView::SetIntractable(bool opensProfile) {
    button->SetInteractable(opensProfile);
}

void BannerPlayerView::OpenProfile() {
    // A banner may fade away while the card loads, so the asker is what outlasts it.
    SceneObject* root = &GetObject();
    while (root->Parent()) root = root->Parent();
    OpenOtherProfile(root, userId_, FriendActions::Shown, [] {});
}

}  // namespace dezaz::meta
