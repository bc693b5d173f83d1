/*
 * Shows a card for each starter pack and leads from there to the details or the purchase. Setup
 * copies the packs, and the cards, the details popup and the reminder all work from that copy.
 * Purchases pass through OnClickToPurchase, which may put a message in between, and end in Buy,
 * which allows one at a time. When a pack's time is up, its details close, and the whole popup
 * goes once no pack is on offer.
 */
#include "shop/offers/starter/Popup_StarterPack.h"

#include <algorithm>

#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "shop/offers/starter/Popup_StarterPackPackageDetail.h"
#include "shop/offers/starter/StarterPackContainer.h"
#include "shop/offers/starter/StarterPackPresentation.h"
#include "shop/offers/starter/StarterPackPurchase.h"

namespace dezaz::shop::offers {
namespace {

constexpr int interAppRewardMessageLimit = 3;

constexpr char title_StarterPackInterAppReward[] = "جایزه در بازی های دیگر";
constexpr char message_StarterPackInterAppReward[] =
    "جایزه دیگر بازی ها به همین شماره تماس تعلق میگیرد و تا قبل از خرید باید در آن بازی اکانت داشته باشید";
constexpr char title_StarterPackReminderPackage[] = "فرصت رو از دست نده!";
constexpr char message_StarterPackReminderPackage[] =
    "زمان زیادی برای خرید این پیشنهاد باقی نمونده. حواست باشه که از این فرصت خاص جا نمونی!";

}  // namespace

REFLECT(Popup_StarterPack, Base(foundation::BasePopup), cardTemplate, cardParent)

void Popup_StarterPack::Setup() {
    packages_ = StarterPacks().Packages();
    for (const StarterPackPackage& package : packages_) {
        auto* card = Instantiate<StarterPackPresentation>(cardTemplate, cardParent);
        card->GetObject().SetName(Format("pack{}", package.id));
        // The callbacks capture the id or the pack by value, so they do not depend on the loop's
        // reference.
        card->Setup(package, Bind(this, [this, id = package.id] { OnPackageEnded(id); }));
        card->purchaseButton->SetListener(this, [this, package] { OnClickToPurchase(package); });
        card->detailButton->SetListener(this, [this, package] { OpenDetail(package); });
    }
}

void Popup_StarterPack::OpenReminderForStarterPack(int packageId) {
    // The details open first and the message after them. An id that is not in the list makes at()
    // throw.
    OpenDetail(packages_.at(PositionOf(packageId)));
    data::OpenMessagePopup().Setup({.Title = title_StarterPackReminderPackage,
                                    .Content = message_StarterPackReminderPackage,
                                    .ConfirmButtonAction = [] {},
                                    .MustDisableBackgroundButton = true});
}

void Popup_StarterPack::OnClickToPurchase(const StarterPackPackage& package) {
    auto& viewCount = data::Field<data::StarterPackInterAppRewardMessageViewCount>();
    // The message appears at stored counts of 0, 1 and 2; from 3 on, or without a banner, the
    // purchase starts at once.
    if (package.interAppBannerUrl.empty() || viewCount.value >= interAppRewardMessageLimit) return Buy(package);
    // Counted when the message opens, so cancelling uses up a view too. A negative stored value is
    // taken as 0 and becomes 1.
    viewCount.SetValue(std::max(viewCount.value, 0) + 1);
    data::OpenMessagePopup().Setup({.Title = title_StarterPackInterAppReward,
                                    .Content = message_StarterPackInterAppReward,
                                    .ConfirmButtonAction = Bind(this, [this, package] { Buy(package); }),
                                    .CancelButtonAction = [] {},
                                    .MustDisableBackgroundButton = true});
}

void Popup_StarterPack::Buy(const StarterPackPackage& package) {
    // Checked again here because the pack may have run out while the message was open. If a
    // purchase is still running, the call does nothing.
    if (package.IsOnOffer() && purchase_.IsDone()) purchase_ = PurchaseStarterPackPackage(package);
}

void Popup_StarterPack::StepFrom(int packageId, int step) {
    const int count = static_cast<int>(packages_.size());
    for (int distance = 1; distance <= count; ++distance) {
        // Adding count keeps the index from going negative: of three packs, a step of -1 from
        // position 0 gives (0 - 1 + 3) % 3 = 2. The last distance comes back to the pack itself,
        // so it is reopened when it alone is on offer.
        const StarterPackPackage& package = packages_[(PositionOf(packageId) + step * distance + count) % count];
        if (package.IsOnOffer()) return OpenDetail(package);
    }
}

int Popup_StarterPack::PositionOf(int packageId) const {
    // Gives the size of the list when the id is not found.
    return static_cast<int>(std::ranges::find(packages_, packageId, &StarterPackPackage::id) - packages_.begin());
}

void Popup_StarterPack::OpenDetail(const StarterPackPackage& package) {
    // Closes the previous details first, so that detail_ refers to the only ones open.
    CloseDetail();
    detail_ = foundation::Popups().OpenPopup<Popup_StarterPackPackageDetail>();
    if (detail_) detail_->Setup(*this, package, packages_.size() > 1);
}

void Popup_StarterPack::CloseDetail() {
    // detail_ is cleared before Dismiss, so a call that comes back here during the closing finds
    // nothing to do.
    if (const auto detail = std::exchange(detail_, nullptr)) detail->Dismiss();
}

Task<> Popup_StarterPack::OnPackageEnded(int packageId) {
    // A payment that began in time runs to its end.
    co_await purchase_;
    // Details of another pack stay open.
    if (detail_ && detail_->PackageId() == packageId) CloseDetail();
    if (std::ranges::none_of(packages_, &StarterPackPackage::IsOnOffer)) Dismiss();
}

void Popup_StarterPack::OnDisabled() {
    BasePopup::OnDisabled();
    // The details do not outlast the list that they were opened from.
    if (detail_ && detail_->IsActive()) CloseDetail();
}

}  // namespace dezaz::shop::offers
