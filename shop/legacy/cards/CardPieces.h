#pragma once

#include "data/items/ItemPresentationData.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "shop/legacy/ShopPackage.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

// What the cards of the single-page shop and its preview have in common.
namespace dezaz::shop::legacy {

// Empty when this build lacks the picture.
data::ItemPresentationData PictureOf(ItemKind kind, const std::string& imageId);
// The same, but an avatar as his moving figure.
data::ItemPresentationData FigureOf(ItemKind kind, const std::string& imageId);

// A text with the icon of a currency beside it.
class PriceTag final : public Component {
public:
    // What is neither coins nor gems has no icon.
    void Show(const std::string& text, CurrencyType currency = CurrencyType::Other);

private:
    REFLECTED(PriceTag)

    Ref<Label> label;
    Ref<Image> icon;
};

// Shows the ribbon and the badge of a package that makes its buyer a supporter.
class SupporterMark final : public Component {
public:
    // Hides itself for a blank type.
    void Show(const std::string& supportType);

private:
    REFLECTED(SupporterMark)

    Ref<SceneObject> ribbonParent;
    Ref<SceneObject> badgeParent;
};

}  // namespace dezaz::shop::legacy
