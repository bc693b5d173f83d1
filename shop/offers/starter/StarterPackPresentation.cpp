/*
 * Fills the view of one pack from its data and changes it when the pack's time runs out. Setup
 * writes the texts, prices, status and items, then starts the countdown. ShowStatus runs again at
 * the end of that countdown and works out afresh whether the pack is on offer, which is what turns
 * the view grey and locks its buttons.
 */
#include "shop/offers/starter/StarterPackPresentation.h"

#include "data/items/ItemPresentation.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "shop/offers/OfferPurchase.h"

namespace dezaz::shop::offers {

namespace {

// The sign of the one that stands alone in the last row; the others' join them to their neighbours.
void JoinToRowAbove(Transform& plus) {
    plus.SetAnchors({0.5f, 1}, {0.5f, 1});
    // The old horizontal offset becomes the vertical one, now measured from the middle of the
    // upper edge: a sign at x = -20 ends up at (0, -20).
    plus.SetAnchoredPosition({0, plus.AnchoredPosition().x});
}

}  // namespace

struct StarterPackPackageArtConfig {
    StarterPackColorTheme ColorTheme = StarterPackColorTheme::Grey;
    std::string backgroundSkin;
    std::string purchaseButtonSkin;
    Sprite giftBox;
};

struct StarterPackPackageArtRepository {
    // Grey stands in for a theme without art.
    const StarterPackPackageArtConfig& GetConfigByTheme(StarterPackColorTheme theme) const {
        const auto* config = FindIf(configs, [theme](const auto& each) { return each.ColorTheme == theme; });
        // Has to stand before the fallback below. That one calls this method again with Grey, and
        // without art for Grey it would go on calling itself without end.
        Expect(config || theme != StarterPackColorTheme::Grey, "The starter packs have no grey art");
        return config ? *config : GetConfigByTheme(StarterPackColorTheme::Grey);
    }

    std::vector<StarterPackPackageArtConfig> configs;
};

struct StarterPackItemPresenter final : Component {
    Ref<data::ItemPresentation> picture;
    Ref<Label> amount;
    Ref<SceneObject> plus;
};

REFLECT(StarterPackPackageArtConfig, ColorTheme, backgroundSkin, purchaseButtonSkin, giftBox)
REFLECT(StarterPackPackageArtRepository, configs)
REFLECT(StarterPackItemPresenter, picture, amount, plus)
REFLECT(StarterPackPresentation, artRepository, itemTemplate, standsInPairs, background, giftBox, packageName,
        bannerText, timeLeft, itemParent, discountSection, discountText, realPriceSection, realPriceText,
        purchaseButton, finalPriceText, Optional(detailButton), Optional(soldOutSection), Optional(alreadyPurchased))

void StarterPackPresentation::Setup(const StarterPackPackage& package, Action onEnded) {
    packageName->SetText(package.name);
    bannerText->SetText(package.bannerText);
    ShowPrice(package);
    ShowStatus(package);
    ShowItems(package.items);

    // Keeps its own copy of the pack, as the caller's may be gone by the time the countdown ends.
    // The view is redrawn first, so onEnded finds it already in its ended state.
    const auto end = [this, package, onEnded] {
        ShowStatus(package);
        Call(onEnded);
    };
    timeLeft->formatter = [](std::int64_t seconds) { return DaysHoursMinutesText(seconds, 2); };
    // Only a pack on offer gets an action for the end. One that is already bought or over has its
    // final look from the start, so its onEnded is never called.
    timeLeft->CountTo(package.finishTime, package.IsOnOffer() ? Bind(this, end) : Action());
}

void StarterPackPresentation::ShowPrice(const StarterPackPackage& package) {
    discountSection->SetActive(package.hasDiscount);
    realPriceSection->SetActive(package.hasDiscount);
    discountText->SetText(PersianNumber(package.discountPercentage) + "%");
    realPriceText->SetText(PersianNumber(package.realPrice) + " تومان");
    finalPriceText->SetText(PersianNumber(package.price) + " ت");
}

void StarterPackPresentation::ShowStatus(const StarterPackPackage& package) {
    const bool isOnOffer = package.IsOnOffer();
    // A pack that is bought or over takes the grey art, whatever its own theme is.
    const auto& art = artRepository->GetConfigByTheme(isOnOffer ? package.colorTheme : StarterPackColorTheme::Grey);
    background->SetSkin(art.backgroundSkin);
    giftBox->SetSprite(art.giftBox);
    purchaseButton->GetObject().GetComponent<Image>()->SetSkin(art.purchaseButtonSkin);
    purchaseButton->SetInteractable(isOnOffer);
    if (detailButton) detailButton->SetInteractable(isOnOffer);
    if (alreadyPurchased) alreadyPurchased->SetActive(package.alreadyPurchased);
    // Only for a pack that ended without being bought. A bought one shows its own mark instead,
    // even after its time is up, so the two never appear together.
    if (soldOutSection) soldOutSection->SetActive(!isOnOffer && !package.alreadyPurchased);
}

void StarterPackPresentation::ShowItems(const std::vector<OfferItem>& items) {
    // Setup may run again on the same view, and the items of the last run would otherwise stay
    // beside the new ones.
    itemParent->DestroyChildren();
    for (size_t index = 0; index < items.size(); ++index) {
        auto* view = Instantiate<StarterPackItemPresenter>(itemTemplate, itemParent);
        view->picture->Present(items[index].Picture());
        view->amount->SetActive(items[index].IsCounted());
        view->amount->SetText(ToPersianDigits(items[index].amount));
        view->plus->SetActive(HasPlusSign(index, items.size()));
        // Every even item has its sign moved, but HasPlusSign shows it only on one that is last
        // and not first, so the other moves are never seen.
        if (standsInPairs && index % 2 == 0) JoinToRowAbove(view->plus->GetTransform());
    }
}

bool StarterPackPresentation::HasPlusSign(size_t index, size_t count) const {
    // The first item never has a sign. In a single row all the others do. In pairs, five items
    // show it at 1, 3 and 4, the last one alone in its row; four items show it at 1 and 3, as item
    // 2 begins a full row.
    return index > 0 && (!standsInPairs || index % 2 == 1 || index + 1 == count);
}

}  // namespace dezaz::shop::offers
