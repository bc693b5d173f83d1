// The play button: its price, its discount, and the questions that come before a match.
#include "data/services/GamePlayThemeSelectionService.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/GamePlayThemeSelection_Popup.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Bind.h"
#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/app/FlagsHolder.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/main/State_Main.h"
#include "meta/matchentry/MatchEntryDiscountCountdownTimer.h"
#include "meta/matchentry/MatchTypeDataProviderService.h"
#include "meta/matchentry/MatchTypeNames.h"
#include "meta/screens/Popup_AgeConsent.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::meta {

using data::Field;
using foundation::ServiceLocator;

namespace {

// What one home page leaves to the next.
struct PlayButtonMemory {
    // False only until the first home page has set up its button. It outlives the page, so later
    // pages neither fetch the prices nor lock the button.
    bool isInited = false;
    // Whose answer may not have reached his profile. The next account is asked, too.
    std::string answeredAgeOf;
    // The price shown last, whether it came from the store or from the fetched match types.
    int price = 0;
};

// Remembers the account before the request is sent, so a failed request does not bring the
// question back while the game runs. Both outcomes get the same kind of callback to follow the
// overlay started here.
void OnAgeConfirmationPressed(bool isOverAge) {
    constexpr int underAge = 1, overAge = 2;
    Global<PlayButtonMemory>().answeredAgeOf = Field<data::ID>().value;
    data::Overlay().StartShowingLoadingOverlay();
    ServiceLocator::Find<server::UserAccountManager>().ChangeUserProfileAgeRange(
        isOverAge ? overAge : underAge, data::AfterOverlay(), data::AfterOverlay());
}

}  // namespace

// The first home page shows the stored price at once, asks for the match types and replaces the
// price when they arrive. If that request fails, the stored price stays. Later pages take the
// remembered price and the cached discounts.
void State_Main::SetupPlayButton() {
    constexpr float lockedSeconds = 3;
    friendlyMatchButton->SetActive(foundation::Flags().IsFriendlyMatchAvailable);
    if (std::exchange(Global<PlayButtonMemory>().isInited, true)) {
        ShowPrice(Global<PlayButtonMemory>().price);
        return SetupDiscountRibbon();
    }
    const auto showFetched = [this] {
        ShowPrice(Field<data::NormalModeServerAuthoritativeMatchEntryCost>().value);
        SetupDiscountRibbon();
    };
    ShowPrice(Field<data::NormalMatchEntryCost>().value);
    MatchTypeProvider().RequestAndCache(Bind(this, showFetched), {});
    newMatchButtonGameObject->SetInteractable(false);
    // The button opens again after three seconds, whether or not the reply has come.
    RunAfter(lockedSeconds, [this] { newMatchButtonGameObject->SetInteractable(true); });
}

// Also stores the price for the next home page. A price of 2 reads as 2x.
void State_Main::ShowPrice(int price) {
    Global<PlayButtonMemory>().price = price;
    startMatchButtonCost->SetText(PersianNumber(price) + "x");
}

// With a game master on offer there is more than one price, and the choice of the mode shows them.
void State_Main::UpdatePriceBadge() {
    startMatchButtonCost->GetObject().Parent()->SetActive(!Field<data::IsAvailableGod>().value);
}

// Shows the larger of the two active discounts: 20 and 30 percent give 30. If they are equal the
// first stays, and with it its end time. With none active the ribbon is hidden and no countdown
// starts.
void State_Main::SetupDiscountRibbon() {
    MatchTypeDiscountData best;
    for (const char* matchType : {match_type_names::serverRun, match_type_names::serverRunWithGod}) {
        const auto discount = MatchTypeProvider().GetDiscount(matchType);
        if (discount.IsActive() && discount.DiscountPercent > best.DiscountPercent) best = discount;
    }
    discountRibbonContainer->SetActive(best.DiscountPercent > 0);
    if (best.DiscountPercent == 0) return;
    discountRibbonPercentLabel->SetText(PersianNumber(best.DiscountPercent) + "%");
    discountRibbonTimer->StartCountdown(best.DiscountEndTimeUtc,
                                        Bind(this, [this] { discountRibbonContainer->SetActive(false); }));
}

// Asks for the age only if the profile has no age code (0) and this account has not answered since
// the game was started. A different account id brings the question again.
void State_Main::OnRequestToFindMatchButtonPressed() {
    const bool hasAnswered = Global<PlayButtonMemory>().answeredAgeOf == Field<data::ID>().value;
    if (hasAnswered || Field<data::AgeClassificationCode>().value != 0) return RequestToFindMatch();
    // Either answer goes on towards a match, without waiting for the profile to be changed.
    const auto answer = [this](bool isOverAge) {
        return Bind(this, [this, isOverAge] {
            OnAgeConfirmationPressed(isOverAge);
            RequestToFindMatch();
        });
    };
    if (auto* popup = foundation::Popups().OpenPopup<Popup_AgeConsent>()) popup->Setup(answer(true), answer(false));
}

// If a theme has to be chosen, joining waits for the popup to call back. If the popup does not
// open, no match is joined.
void State_Main::RequestToFindMatch() {
    if (!ServiceLocator::Find<data::GamePlayThemeSelectionService>().ShouldAskToSelectTheme()) return JoinMatchMaking();
    auto* popup = foundation::Popups().OpenPopup<data::GamePlayThemeSelection_Popup>();
    if (popup) popup->Setup(Bind(this, &State_Main::JoinMatchMaking));
}

// The last step of the chain, reached directly or from the theme popup.
void State_Main::JoinMatchMaking() {
    UpdatePriceBadge();
    entry_.JoinMatchMaking();
}

}  // namespace dezaz::meta
