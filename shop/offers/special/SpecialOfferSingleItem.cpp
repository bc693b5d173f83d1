/*
 * Fills one card with the items of one row: a background, a count text and a picture for each
 * item. A single picture simply stays visible, while several are shown one at a time by an endless
 * carousel. The row must not be empty, since its first item decides both the colour and the text.
 */
#include "shop/offers/special/SpecialOfferSingleItem.h"

#include "data/items/ItemPresentation.h"
#include "engine/async/Waits.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::shop::offers {
namespace {

constexpr float carouselTravel = 200;
constexpr float carouselMoveSeconds = 0.4f;
constexpr float carouselStaySeconds = 5.2f;

// Three stickers are counted as 3, but for coins and gems the amount of the first item is shown,
// as such a row holds a single item.
std::string CountTextOf(const std::vector<OfferItem>& items) {
    const std::string count = ToPersianDigits(items.size());
    switch (items.front().kind) {
        case OfferItem::Kind::Sticker: return count + " استیکر";
        case OfferItem::Kind::Avatar: return count + " آواتار";
        case OfferItem::Kind::Decorative: return count + " آیتم تزئینی";
        case OfferItem::Kind::TableItem: return count + " آیتم رومیزی";
        default: return ToPersianDigits(items.front().amount);
    }
}

}  // namespace

REFLECT(SpecialOfferSingleItem, pictureTemplate, background, itemsHolder, count, divider)

void SpecialOfferSingleItem::Setup(const std::vector<OfferItem>& items, bool followsAnother) {
    background->SetSkin(items.front().IsAmountOf("coin") ? "goldSmall" : "blueSmall");
    count->SetText(CountTextOf(items));
    divider->SetActive(followsAnother);
    for (const OfferItem& item : items) {
        auto* picture = Instantiate(pictureTemplate, itemsHolder);
        picture->GetComponent<data::ItemPresentation>()->Present(item.Picture());
        // Several pictures all start hidden, and RunCarousel reveals them in turn.
        picture->SetActive(items.size() == 1);
    }
    if (items.size() > 1) StartRoutine(RunCarousel());
}

Routine SpecialOfferSingleItem::RunCarousel() {
    // Wraps round by the number of children: with three the turns go 0, 1, 2, 0.
    for (int turn = 0;; turn = (turn + 1) % itemsHolder->ChildCount()) {
        SceneObject& picture = *itemsHolder->Children()[turn];
        picture.SetActive(true);
        // Put back below the card each round, because the last round left it above.
        picture.GetTransform().SetAnchoredPosition({0, -carouselTravel});
        Tweens::AnchoredMoveY(picture, 0, carouselMoveSeconds);
        co_await Seconds(carouselStaySeconds);
        Tweens::AnchoredMoveY(picture, carouselTravel, carouselMoveSeconds);
        co_await Seconds(carouselMoveSeconds);
        picture.SetActive(false);
    }
}

}  // namespace dezaz::shop::offers
