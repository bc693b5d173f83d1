/*
 * Extends the package card with a sale period and a limited stock. Setup lets the base class fill
 * the card and then hands over to ShowState, which compares the current UTC time with the start
 * and the end of the offer. The countdown gets ShowState as its callback, so the card moves from
 * waiting to on sale to ended without another Setup.
 */
#include "shop/legacy/cards/ShopLimitedPackagePresenter.h"

#include "data/items/ItemPresentation.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "server/support/Utility.h"
#include "shop/legacy/cards/CardPieces.h"
#include "shop/packages/views/ShopTexts.h"

namespace dezaz::shop::legacy {

REFLECT(ShopLimitedPackagePresenter, Base(ShopPackagePresenter), bannerTitleText, limitedCountText, countdownPrefixText,
        countdownTimer, soldOutImage)

void ShopLimitedPackagePresenter::Setup(const ShopPackage& package, Action onPurchase) {
    ShopPackagePresenter::Setup(package, std::move(onPurchase));
    // Replaces the still picture that the base Setup has just presented.
    itemImage->Present(FigureOf(package.Kind(), package.imageId));
    bannerTitleText->SetText(package.packageName);
    countdownTimer->formatter = packages::ClockWithDays;
    ShowState();
}

void ShopLimitedPackagePresenter::ShowState() {
    const DateTime now = server::Utility::GetDateTimeUtc();
    const DateTime start = DateTime::FromUnixSeconds(static_cast<double>(packageData.offerStartTime));
    const DateTime end = DateTime::FromUnixSeconds(static_cast<double>(packageData.offerEndTime));
    const Action decideAgain = Bind(this, &ShopLimitedPackagePresenter::ShowState);
    // Locked first, so that before the start and after the end the card cannot be bought;
    // ShowOnSale may unlock it again.
    SetBuyable(false);
    if (now < start) {
        countdownPrefixText->SetText("شروع:");
        purchaseButton->Show("بزودی");
        limitedCountText->SetText("به تعداد محدود!");
        return countdownTimer->CountTo(start, decideAgain);
    }
    // Once the end has passed the callback is empty, so an expired offer does not start deciding
    // again.
    countdownTimer->CountTo(end, now < end ? decideAgain : Action());
    if (now < end) ShowOnSale();
}

void ShopLimitedPackagePresenter::ShowOnSale() {
    const int count = packageData.count;
    countdownPrefixText->SetText("زمان باقیمانده:");
    // ShowPrice stands first because it also writes the button's text; the other way round, a
    // count of 0 would skip it. A sale needs both: not owned yet and not sold out.
    SetBuyable(ShowPrice() && count != 0);
    soldOutImage->SetActive(count == 0);
    purchaseButton->SetActive(count != 0);
    // Zero alone means sold out. With a count of -1 the card can still be bought, but no number is
    // written.
    if (count > 0) limitedCountText->SetText(ToPersianDigits(count) + " عدد باقی مانده");
}

}  // namespace dezaz::shop::legacy
