/*
 * Runs the menu that grows out over the main page and leads to other popups and services. Setup
 * hides the entries that have nothing behind them, then plays the opening. Most presses raise an
 * event for listeners and go through CloseWithAnimation, which shrinks the menu and only then
 * calls Back. Two members guard the order: isAnimation_ holds off the back key while the menu
 * moves, and the interactable flag of entries marks that closing has begun. Requests to the server
 * run behind the loading overlay.
 */
#include "foundation/ui/hud/HamburgerMenu.h"

#include "classic/reports/ReportManager.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/device/Device.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Graphic.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/hud/PopupsByName.h"
#include "foundation/ui/hud/VideoTutorialOption_HamburgerMenu.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/history/MatchHistoryService.h"
#include "meta/inbox/InboxManager.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::foundation {
namespace {

namespace menu_popups {
// Class names as reflection knows them. HideAbsentEntries and the press handlers share these
// constants, so an entry that is shown has a class to open.
constexpr char socialLinks[] = "Popup_SocialMediaLinks";
constexpr char settings[] = "Popup_UserCostumeSettings_Settings";
constexpr char giftCode[] = "Popup_GiftCode";
constexpr char feedback[] = "Popup_Feedback";
constexpr char xpTutorial[] = "Popup_XpTutorial";
constexpr char tutorial[] = "Popup_Tutorial";
constexpr char rules[] = "Popup_Rules";
}  // namespace menu_popups

}  // namespace

REFLECT(HamburgerMenu, Base(Page), contentTransform, entries, backdrop, videoTutorialOption, videoTutorialAddress,
        Operation(BackButton), Operation(CloseMoreMenu), Operation(OnMatchHistoryPressed),
        Operation(OnSocialMediaLinksPressed), Operation(OnSettingButtonPressed), Operation(OnGiftCodeButtonPressed),
        Operation(OnVideoTutorialPressed), Operation(OnFeedbackPressed), Operation(OnInboxPressed),
        Operation(OnXpScoresPressed), Operation(OnReportReasons), Operation(OnTextTutorialPressed),
        Operation(OnUpdateDataButtonPressed), Operation(OnRulesButtonPressed), Operation(LogoutButton))

void HamburgerMenu::Setup() {
    HideAbsentEntries();
    // Scale 0 and a clear backdrop are the state from which Animate(1) opens the menu.
    contentTransform->GetTransform().SetScale(0);
    backdrop->SetAlpha(0);
    // The entries grow out from under the finger, where the second half of a double tap would hit one.
    entries->SetBlocksTouches(false);
    // Touches count again only when the opening has finished, half a second later.
    Animate(1, [this] { entries->SetBlocksTouches(true); });
    // From here on a change of the page closes the menu through OnEvent.
    Events().Register(this);
}

void HamburgerMenu::HideAbsentEntries() const {
    const auto* xp = ServiceLocator::TryFind<classic::IXpSystemActivationService>();
    // Pairs an entry's object name with whether it has something to open. The xp entry needs three
    // things at once: the service, its active state and the popup class. Entries not listed, such
    // as logout, stay as the scene has them.
    const std::pair<const char*, bool> presence[] = {
        {"matchHistory", ServiceLocator::TryFind<meta::MatchHistoryService>()},
        {"inbox", ServiceLocator::TryFind<meta::InboxManager>()},
        {"reportReasons", ServiceLocator::TryFind<classic::ReportManager>()},
        {"xpTutorialPopup", xp && xp->IsActive() && HasPopup(menu_popups::xpTutorial)},
        {"socialLinks", HasPopup(menu_popups::socialLinks)},
        {"settings", HasPopup(menu_popups::settings)},
        {"giftCode", HasPopup(menu_popups::giftCode)},
        {"feedback", HasPopup(menu_popups::feedback)},
        {"textTutorial", HasPopup(menu_popups::tutorial)},
        {"rules", HasPopup(menu_popups::rules)},
    };
    for (const auto& [name, isPresent] : presence) Ref(entries->GetObject().Find(name))->SetActive(isPresent);
}

// The scale is the target of both tweens: 1 opens the menu with the backdrop at 0.6, 0 closes it
// with the backdrop at 0.
void HamburgerMenu::Animate(float scale, Action onDone) {
    constexpr float seconds = 0.5f, backdropAlpha = 0.6f;
    isAnimation_ = true;
    // The old sequence has to go first, or an opening and a closing would pull the same scale and
    // alpha in two directions.
    Tweens::KillAll(this);
    Sequence(this)
        .Append(Tweens::Scale(*contentTransform, scale, seconds))
        .Join(Tweens::Fade(*backdrop, scale * backdropAlpha, seconds))
        .OnComplete([this, onDone = std::move(onDone)] {
            isAnimation_ = false;
            Call(onDone);
        });
}

void HamburgerMenu::CloseWithAnimation() {
    // A second call ends here, so the closing is not restarted. Handlers can therefore call this
    // freely, even when the menu is already on its way out.
    if (!entries->IsInteractable()) return;
    entries->SetInteractable(false);
    Animate(0, [this] { Back(); });
}

void HamburgerMenu::BackButton() {
    // The key is ignored during the opening as well as the closing, whereas a press on an entry
    // can close the menu through CloseWithAnimation directly.
    if (!isAnimation_) CloseWithAnimation();
}

void HamburgerMenu::OnEvent(const GameEvent& event, Object*) {
    // Skips CloseWithAnimation, which would do nothing if the menu were already closing.
    if (event.Is<PageWasChangedEvent>()) Close();
}

void HamburgerMenu::LeaveFor(std::string_view popupName) {
    // The popup opens within this call and does not wait for the menu, which goes on shrinking
    // behind it for half a second.
    CloseWithAnimation();
    OpenPopupNamed(popupName);
}

void HamburgerMenu::Raise(const GameEvent& event) {
    Events().Propagate(event, this);
}

void HamburgerMenu::OnMatchHistoryPressed() {
    constexpr int itemsCount = 10;
    auto& history = ServiceLocator::Find<meta::MatchHistoryService>();
    Raise(micro_events::VisitMatchHistoryPage());
    data::Overlay().StartShowingLoadingOverlay();
    // The menu closes only once the history has arrived. After a failure it is still there, and
    // the dialog can retry from it.
    const auto show = [this] {
        CloseWithAnimation();
        ServiceLocator::Find<meta::MatchHistoryService>().OpenMatchHistoryPopup();
    };
    // AfterOverlay wraps the bound callbacks from outside, so its own part does not depend on the
    // menu still existing.
    history.RequestMatchHistory(itemsCount, data::AfterOverlay(Bind(this, show)),
                                data::AfterOverlay(Bind(this, &HamburgerMenu::OnMatchHistoryFailed)));
}

void HamburgerMenu::OnMatchHistoryFailed() {
    data::OpenMessagePopup()
        .Setup({.Title = data::DialogTexts::title_DataError,
                .Content = data::DialogTexts::message_DataError,
                .ConfirmButtonTitle = data::DialogTexts::confirmButtonTitle_DataError,
                .ConfirmButtonAction = Bind(this, &HamburgerMenu::OnMatchHistoryPressed),
                .MustDisableBackgroundButton = true})
        ->DisableBackButton();
}

void HamburgerMenu::OnSocialMediaLinksPressed() {
    LeaveFor(menu_popups::socialLinks);
}

void HamburgerMenu::OnSettingButtonPressed() {
    LeaveFor(menu_popups::settings);
    Raise(micro_events::VisitSettingPage());
}

void HamburgerMenu::OnGiftCodeButtonPressed() {
    LeaveFor(menu_popups::giftCode);
    Raise(micro_events::VisitGiftCodePage());
}

void HamburgerMenu::OnVideoTutorialPressed() {
    Raise(micro_events::VisitVideoTutorialPage());
    CloseWithAnimation();
    // Without an address the option object handles the press itself, and no link is opened.
    if (videoTutorialAddress.empty()) return videoTutorialOption->OnOptionClicked();
    Device::Launcher().OpenUrl(videoTutorialAddress);
}

void HamburgerMenu::OnFeedbackPressed() {
    LeaveFor(menu_popups::feedback);
    Raise(micro_events::VisitReportProblemPage());
}

void HamburgerMenu::OnInboxPressed() {
    CloseWithAnimation();
    Raise(micro_events::VisitInboxPage());
    // Both callbacks are empty because the menu is already closing and has nothing left to do with
    // the outcome.
    ServiceLocator::Find<meta::InboxManager>().GetSummaryFromServerAndShowInboxPopup([] {}, [] {});
}

void HamburgerMenu::OnXpScoresPressed() {
    LeaveFor(menu_popups::xpTutorial);
}

void HamburgerMenu::OnReportReasons() {
    CloseWithAnimation();
    ServiceLocator::Find<classic::ReportManager>().OpenReportReasonsInformation();
}

void HamburgerMenu::OnTextTutorialPressed() {
    Raise(micro_events::VisitTextTutorialPage());
    LeaveFor(menu_popups::tutorial);
}

void HamburgerMenu::OnUpdateDataButtonPressed() {
    auto& account = ServiceLocator::Find<server::UserAccountManager>();
    // Serves success and failure alike: the menu closes either way, and this handler reports no
    // error.
    const Action finish = data::AfterOverlay(Bind(this, &HamburgerMenu::CloseWithAnimation));
    data::Overlay().StartShowingLoadingOverlay();
    account.GetThisUserProfile(finish, finish);
}

void HamburgerMenu::OnRulesButtonPressed() {
    LeaveFor(menu_popups::rules);
    Raise(micro_events::VisitRulesPage());
}

// The dialog's confirm button is the one that stays.
void HamburgerMenu::LogoutButton() {
    // Hence the order of the last two arguments: the confirm action merely closes the menu, the
    // cancel action logs out. Swapping them would log out players who chose to stay.
    data::OpenMessagePopup().Setup(data::DialogTexts::title_Logout, data::DialogTexts::message_Logout,
                                   data::DialogTexts::confirmButtonTitle_Logout,
                                   data::DialogTexts::cancelButtonTitle_Logout,
                                   Bind(this, &HamburgerMenu::CloseWithAnimation), Bind(this, &HamburgerMenu::LogOut));
}

void HamburgerMenu::LogOut() {
    CloseWithAnimation();
    // The event goes out before the account is signed out and its data wiped.
    Raise(UserLogout());
    auto& account = ServiceLocator::Find<server::UserAccountManager>();
    account.SignoutOfTheGame();
    account.WipeDataAndGoToTheSignupSigninFlowAgain();
}

}  // namespace dezaz::foundation
