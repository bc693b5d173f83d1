#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "shop/offers/starter/StarterPackPackage.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::shop::offers {

struct StarterPackPackageArtRepository;

// The face of one pack, on its card and in its details: theme, texts, prices, countdown and items.
class StarterPackPresentation final : public Component {
public:
    // onEnded comes when the pack's time runs out while it is shown.
    void Setup(const StarterPackPackage& package, Action onEnded);

    Ref<Button> purchaseButton;
    // Only on a card.
    Ref<Button> detailButton;

private:
    REFLECTED(StarterPackPresentation)

    void ShowPrice(const StarterPackPackage& package);
    void ShowStatus(const StarterPackPackage& package);
    void ShowItems(const std::vector<OfferItem>& items);
    bool HasPlusSign(size_t index, size_t count) const;

    std::shared_ptr<const StarterPackPackageArtRepository> artRepository;
    Template itemTemplate;
    // Whether the items stand two in a row instead of all in one.
    bool standsInPairs = false;
    Ref<Image> background;
    Ref<Image> giftBox;
    Ref<Label> packageName;
    Ref<Label> bannerText;
    Ref<data::CountdownLabel> timeLeft;
    Ref<SceneObject> itemParent;
    Ref<SceneObject> discountSection;
    Ref<Label> discountText;
    Ref<SceneObject> realPriceSection;
    Ref<Label> realPriceText;
    Ref<Label> finalPriceText;
    Ref<SceneObject> soldOutSection;
    Ref<SceneObject> alreadyPurchased;
};

}  // namespace dezaz::shop::offers
