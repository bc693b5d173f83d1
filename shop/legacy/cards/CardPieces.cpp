/*
 * Holds what several shop cards share: the choice of an item's picture, a price with its currency
 * icon, and the supporter decoration. FigureOf builds on PictureOf and falls back to it whenever
 * there is no full figure to show.
 */
#include "shop/legacy/cards/CardPieces.h"

#include "data/assets/resolution/AssetLoader.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "data/items/SupporterBannerService.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::shop::legacy {

REFLECT(PriceTag, label, icon)
REFLECT(SupporterMark, ribbonParent, badgeParent)

data::ItemPresentationData PictureOf(ItemKind kind, const std::string& imageId) {
    if (kind == ItemKind::Avatar) return data::ItemPresentationData::OfAvatar(imageId);
    if (kind == ItemKind::Sticker) return data::ItemPresentationData::OfSticker(imageId);
    // Other kinds get empty presentation data. From here on the kind is a currency, so what is not
    // coins can be treated as gems.
    if (!IsCurrency(kind)) return {};
    // A picture made for this very package wins; without one, the general coin or gem sprite
    // stands in.
    const auto asset = data::LocalAssets().GetAssetOfType<data::ShopItemAsset>(imageId);
    return {.sprite = asset ? asset->sprite : data::CurrencySprite(kind == ItemKind::Coin ? "coin" : "gem")};
}

data::ItemPresentationData FigureOf(ItemKind kind, const std::string& imageId) {
    const auto avatar =
        kind == ItemKind::Avatar ? data::LocalAssets().GetAssetOfType<data::AvatarAsset>(imageId) : nullptr;
    // Covers three cases: the item is no avatar, its asset is not found, or the asset has no full
    // body.
    if (!avatar || !avatar->fullbody) return PictureOf(kind, imageId);
    return {.skeleton = avatar->fullbody, .animation = avatar->startingAnimation, .material = avatar->spineMaterial};
}

void PriceTag::Show(const std::string& text, CurrencyType currency) {
    label->SetText(text);
    icon->SetActive(currency == CurrencyType::Coin || currency == CurrencyType::Gem);
    // For other currencies this sets the gem sprite, which stays unseen because the icon was
    // switched off above.
    icon->SetSprite(data::CurrencySprite(currency == CurrencyType::Coin ? "coin" : "gem"));
}

void SupporterMark::Show(const std::string& supportType) {
    // The service is looked up just for a type that is not blank, so plain packages do not need
    // it.
    auto* supporters =
        IsBlank(supportType) ? nullptr : &foundation::ServiceLocator::Find<data::SupporterBannerService>();
    SetActive(supporters != nullptr);
    if (supporters) supporters->DressShopCard(supportType, *ribbonParent, *badgeParent);
}

}  // namespace dezaz::shop::legacy
