/*
 * Opens the season's main page, and refreshes the player's data before it closes. Open waits for
 * the pictures, creates the popup, hands the season to the presentation, and then brings the end
 * reminder and the first tutorial. The background button and Back both end in ClosePopup, which
 * dismisses the page only after the refresh.
 */
#include "meta/seasonpass/page/Popup_SeasonPassMainPage.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/wallet/GetWalletRequest.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "engine/async/Promise.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/menu/SeasonNotices.h"
#include "meta/seasonpass/offer/Popup_SeasonPassTicketOffer.h"
#include "meta/seasonpass/page/Popup_SeasonPassTutorial.h"
#include "meta/seasonpass/page/SeasonPassMainPagePresentation.h"
#include "meta/seasonpass/server/SeasonPassRequests.h"

namespace dezaz::meta::season {
namespace {

// No member of the page: it goes on even when that has gone.
Task<> RefreshPlayerUnderOverlay() {
    // Lives until the coroutine ends, so the overlay covers both waits.
    const data::OverlayScope overlay;
    std::make_shared<data::GetWalletRequest>()->SendRequest({}, {});
    const Promise<> walletAnswered;
    const Action resolve = [walletAnswered] { walletAnswered.Resolve(); };
    // Both callbacks get the same action, so the wait ends whichever of them is called.
    data::RefreshWalletAndAnnounce(resolve, resolve);
    co_await walletAnswered.GetTask();
    const bool isRefreshed = co_await RefreshUserModel();
    if (!isRefreshed) Log::Warning("[seasonPass]: could not refresh the user model while closing the season pass");
}

}  // namespace

REFLECT(Popup_SeasonPassMainPage, Base(foundation::BasePopup), seasonPassMainPagePresentation,
        Operation(OpenTutorialPopup), Operation(OpenTicketOffer), Operation(ClosePopup))

Task<> Popup_SeasonPassMainPage::Open() {
    const auto season = SeasonPass().RetrieveSeasonPass();
    if (!season) co_return;
    const SeasonPassUIData& ui = season->ui;
    const std::vector urls{ui.mainPage.headerImageUrl, ui.mainPage.titleImageUrl, ui.currencyImageUrl};
    co_await LoadSeasonPictures(urls);
    // Asked after the wait, since another Open may have finished meanwhile. Of two quick calls
    // both load the pictures, but the second finds the page and stops here.
    if (foundation::Popups().GetPopup<Popup_SeasonPassMainPage>()) co_return;
    auto* popup = foundation::Popups().OpenPopup<Popup_SeasonPassMainPage>();
    if (!popup) co_return;

    popup->seasonPassMainPagePresentation->Setup(season);
    RemindOfSeasonEndOnce(*season);
    auto& hasSeen = data::Field<data::HasPlayerSeenSeasonPassTutorialForTheFirstTime>();
    hasSeen.ReadPersistentData();
    if (!hasSeen.value) {
        // Set before the tutorial opens, so that it comes up by itself only once.
        hasSeen.SetValue(true);
        popup->OpenTutorialPopup();
    }
}

void Popup_SeasonPassMainPage::OnCreated() {
    BasePopup::OnCreated();
    backgroundButton->SetListener(this, &Popup_SeasonPassMainPage::ClosePopup);
}

void Popup_SeasonPassMainPage::OpenTutorialPopup() {
    const auto season = SeasonPass().RetrieveSeasonPass();
    if (auto* popup = season ? foundation::Popups().OpenPopup<Popup_SeasonPassTutorial>() : nullptr)
        popup->Setup(season->ui.tutorialPage.title, season->ui.tutorialPage.description);
}

void Popup_SeasonPassMainPage::OpenTicketOffer() {
    Popup_SeasonPassTicketOffer::Open();
}

void Popup_SeasonPassMainPage::ClosePopup() {
    // The exchange returns the old value: the first call gets false and starts the refresh, and
    // further taps get true and do nothing.
    if (!std::exchange(isLeaving_, true)) RefreshUserProfileThenClose();
}

Task<> Popup_SeasonPassMainPage::RefreshUserProfileThenClose() {
    // A failed user refresh is only logged, so it does not keep the page open.
    co_await RefreshPlayerUnderOverlay();
    Dismiss();
}

}  // namespace dezaz::meta::season
