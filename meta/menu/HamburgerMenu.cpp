/*
 * Grows the side menu in over the current page and turns its buttons into popups, events, requests
 * and links. Setup opens it, and the handlers leave through CloseWithAnimation; both go through
 * Animate, which keeps isAnimation_ true while the tweens run. Handlers that only open something
 * start the closing first, so the menu shrinks while the popup comes up. Match history and the
 * data update close it once a reply is in, and logout once the player has answered the dialog. A
 * change of page closes it at once, without the animation.
 */
#include "meta/menu/HamburgerMenu.h"

#include "classic/reports/ReportManager.h"
#include "classic/xp/IXpSystemActivationService.h"
#include "classic/xp/Popup_XpTutorial.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/loading/SendUnderOverlay.h"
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
#include "foundation/platform/popups/Popup_UserCostumeSettings_Settings.h"
#include "foundation/platform/popups/ReadingPopups.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/engagement/giftcode/Popup_GiftCode.h"
#include "meta/feedback/Popup_Feedback.h"
#include "meta/history/MatchHistoryPopup.h"
#include "meta/history/MatchHistoryRequest.h"
#include "meta/inbox/InboxManager.h"
#include "meta/menu/VideoTutorialOption_HamburgerMenu.h"
#include "meta/rewards/free/Popup_SocialMediaLinks.h"
#include "server/account/UserAccountManager.h"

namespace dezaz::meta {

REFLECT(HamburgerMenu, Base(foundation::Page), contentTransform, entries, backdrop, xpTutorialPopup,
        videoTutorialOption, videoTutorialAddress, Operation(BackButton), Operation(CloseMoreMenu),
        Operation(OnMatchHistoryPressed), Operation(OnSocialMediaLinksPressed), Operation(OnSettingButtonPressed),
        Operation(OnGiftCodeButtonPressed), Operation(OnVideoTutorialPressed), Operation(OnFeedbackPressed),
        Operation(OnInboxPressed), Operation(OnXpScoresPressed), Operation(OnReportReasons),
        Operation(OnTextTutorialPressed), Operation(OnUpdateDataButtonPressed), Operation(OnRulesButtonPressed),
        Operation(LogoutButton))

void HamburgerMenu::Setup() {
    // The XP system's state is read once per Setup, so a change while the menu is open shows at
    // the next opening.
    xpTutorialPopup->SetActive(classic::IsXpSystemActive());
    // Scale and alpha must be at zero before Animate(1) starts; from their full values there would
    // be nothing to grow or fade in.
    contentTransform->GetTransform().SetScale(0);
    backdrop->SetAlpha(0);
    // The entries grow out from under the finger, where the second half of a double tap would hit one.
    entries->SetBlocksTouches(false);
    // Touches come back in the completion callback, so the entries cannot be hit during the half
    // second of growing.
    Animate(1, [this] { entries->SetBlocksTouches(true); });
    foundation::Events().Register(this);
}

// One number drives both tweens: scale 1 ends with the content at full size and the backdrop at 1
// * 0.6 = 0.6 alpha, while scale 0 ends with both at 0. onDone runs after the sequence has
// finished.
void HamburgerMenu::Animate(float scale, Action onDone) {
    constexpr float seconds = 0.5f, backdropAlpha = 0.6f;
    isAnimation_ = true;
    // CloseMoreMenu does not look at isAnimation_, so a closing can begin while the opening still
    // runs. Without this the two sequences would pull the same scale and alpha in opposite
    // directions.
    Tweens::KillAll(this);
    Sequence(this)
        .Append(Tweens::Scale(*contentTransform, scale, seconds))
        .Join(Tweens::Fade(*backdrop, scale * backdropAlpha, seconds))
        .OnComplete([this, onDone = std::move(onDone)] {
            // Cleared before onDone runs: if onDone started another animation, clearing the flag
            // afterwards would mark that one as finished.
            isAnimation_ = false;
            Call(onDone);
        });
}

void HamburgerMenu::CloseWithAnimation() {
    // The interactable flag doubles as the mark that closing has begun. A second call, say from a
    // handler after the menu was already told to close, returns here, so the shrinking does not
    // restart and Back runs once.
    if (!entries->IsInteractable()) return;
    entries->SetInteractable(false);
    Animate(0, [this] { Back(); });
}

void HamburgerMenu::BackButton() {
    if (!isAnimation_) CloseWithAnimation();
}

void HamburgerMenu::OnEvent(const foundation::GameEvent& event, Object*) {
    // Close is called directly rather than CloseWithAnimation, so the menu does not linger for
    // half a second over the new page.
    if (event.Is<foundation::PageWasChangedEvent>()) Close();
}

void HamburgerMenu::Raise(const foundation::GameEvent& event) {
    foundation::Events().Propagate(event, this);
}

// Asks for 10 matches and leaves the menu open meanwhile. It closes in show, on success; after a
// failure it is still there for the retry that OnMatchHistoryFailed offers.
void HamburgerMenu::OnMatchHistoryPressed() {
    constexpr int itemsCount = 10;
    Raise(foundation::micro_events::VisitMatchHistoryPage());
    const auto show = [this](const MatchHistoryResponseData& history) {
        CloseWithAnimation();
        if (auto* popup = foundation::Popups().OpenPopup<MatchHistoryPopup>()) popup->Setup(history);
    };
    data::SendUnderOverlay(std::make_shared<MatchHistoryRequest>(itemsCount), Bind(this, show),
                           server::IgnoringReply(Bind(this, &HamburgerMenu::OnMatchHistoryFailed)));
}

// The background and back buttons are turned off, which leaves the confirm button, and that runs
// OnMatchHistoryPressed again. Each retry therefore raises VisitMatchHistoryPage once more and can
// end here again.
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
    CloseWithAnimation();
    // Setup is called only when OpenPopup has returned a popup; the menu closes either way.
    if (auto* popup = foundation::Popups().OpenPopup<Popup_SocialMediaLinks>()) popup->Setup();
}

void HamburgerMenu::OnSettingButtonPressed() {
    CloseWithAnimation();
    if (auto* popup = foundation::Popups().OpenPopup<foundation::Popup_UserCostumeSettings_Settings>()) popup->Setup();
    Raise(foundation::micro_events::VisitSettingPage());
}

void HamburgerMenu::OnGiftCodeButtonPressed() {
    CloseWithAnimation();
    foundation::Popups().OpenPopup<Popup_GiftCode>();
    Raise(foundation::micro_events::VisitGiftCodePage());
}

void HamburgerMenu::OnVideoTutorialPressed() {
    Raise(foundation::micro_events::VisitVideoTutorialPage());
    CloseWithAnimation();
    // Returning the void call ends the handler, so one press opens one link: a filled
    // videoTutorialAddress wins over the option's link.
    if (videoTutorialAddress.empty()) return videoTutorialOption->OnOptionClicked();
    Device::Launcher().OpenUrl(videoTutorialAddress);
}

void HamburgerMenu::OnFeedbackPressed() {
    CloseWithAnimation();
    foundation::Popups().OpenPopup<Popup_Feedback>();
    Raise(foundation::micro_events::VisitReportProblemPage());
}

void HamburgerMenu::OnInboxPressed() {
    CloseWithAnimation();
    Raise(foundation::micro_events::VisitInboxPage());
    foundation::ServiceLocator::Find<meta::InboxManager>().GetSummaryFromServerAndShowInboxPopup();
}

void HamburgerMenu::OnXpScoresPressed() {
    CloseWithAnimation();
    if (auto* popup = foundation::Popups().OpenPopup<classic::Popup_XpTutorial>()) popup->Setup();
}

void HamburgerMenu::OnReportReasons() {
    CloseWithAnimation();
    foundation::ServiceLocator::Find<classic::ReportManager>().OpenReportReasonsInformation();
}

void HamburgerMenu::OnTextTutorialPressed() {
    Raise(foundation::micro_events::VisitTextTutorialPage());
    CloseWithAnimation();
    foundation::Popups().OpenPopup<foundation::Popup_Tutorial>();
}

void HamburgerMenu::OnUpdateDataButtonPressed() {
    auto& account = foundation::ServiceLocator::Find<server::UserAccountManager>();
    // The same action serves success and failure, so the menu closes however the request ends, and
    // this handler shows no message of its own for a failure.
    const Action finish = data::AfterOverlay(Bind(this, &HamburgerMenu::CloseWithAnimation));
    // Raised before the request is sent, so that even a reply that comes at once finds the overlay
    // up.
    data::Overlay().StartShowingLoadingOverlay();
    account.GetThisUserProfile(finish, finish);
}

void HamburgerMenu::OnRulesButtonPressed() {
    CloseWithAnimation();
    foundation::Popups().OpenPopup<foundation::Popup_Rules>();
    Raise(foundation::micro_events::VisitRulesPage());
}

// The dialog's confirm button is the one that stays.
void HamburgerMenu::LogoutButton() {
    // The two actions follow the order of the button titles: confirm only closes the menu, cancel
    // runs LogOut. Swapping them would log out a player who chose to stay.
    data::OpenMessagePopup().Setup(data::DialogTexts::title_Logout, data::DialogTexts::message_Logout,
                                   data::DialogTexts::confirmButtonTitle_Logout,
                                   data::DialogTexts::cancelButtonTitle_Logout,
                                   Bind(this, &HamburgerMenu::CloseWithAnimation), Bind(this, &HamburgerMenu::LogOut));
}

// The order matters: UserLogout is raised while the account is still signed in, the sign-out
// follows, and the wipe comes last because it also leads away to the sign-up flow.
void HamburgerMenu::LogOut() {
    CloseWithAnimation();
    Raise(foundation::UserLogout());
    auto& account = foundation::ServiceLocator::Find<server::UserAccountManager>();
    account.SignoutOfTheGame();
    account.WipeDataAndGoToTheSignupSigninFlowAgain();
}

}  // namespace dezaz::meta
