// What single roles do in the open.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerGunContent.h"
#include "classic/model/TimersConfig.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {

// The role card and the moderator's line appear at once. doneAction is handed to AfterLastSound
// from the overlay's callback, so the next step does not begin while the announcement is still on
// screen.
void UICommonPort::AnnounceExposingMurrovane(int murrovaneId, Action doneAction) {
    const std::string text = About(Texts().murrovaneExposed, murrovaneId);
    Boards().ShowRolePublic(murrovaneId);
    UpdateModerator(text);
    UpdateTextOverlay(text, [=, this] { AfterLastSound(doneAction); });
}

// Both the reveal and the death run from inside AfterLastSound, in that order.
void UICommonPort::AnnounceMurrovaneIsDead(int murrovaneId, Action finish) {
    AfterLastSound([=, this] {
        // A negative id skips the reveal alone. SetDeadPlayers must still be called, because it is
        // what carries finish onward; returning early here would leave the day waiting.
        if (murrovaneId >= 0) Boards().ShowRolePublic(murrovaneId);
        SetDeadPlayers({murrovaneId}, ExitCause::Day, finish);
    });
}

void UICommonPort::ClearMurrovaneCursed() {
    Screen().DestroyCurse();
}

void UICommonPort::AnnounceQuillardSelectedDezaz(int selectedId) {
    Boards().ShowRolePublic(selectedId, /*onlyTeamsidePresentation=*/true);
}

void UICommonPort::AnnounceKestruneLetter(const AnnounceKestruneLetterCommandData& data, Action onComplete,
                                          bool kestruneSeemsAlive, int kestruneServerId) {
    // With nothing to read out, the step is over at once: no popup is closed, and onComplete runs
    // without a delay.
    if (!kestruneSeemsAlive) return Call(onComplete);
    CloseAllPopup(0);
    UpdateModerator(Texts().announceKestruneLetter);
    // The message is optional. When it is absent the letter is still shown, with empty text, so
    // that the round takes its usual course.
    Screen().ShowKestruneLetter(data.message.value_or(""), kestruneServerId);
    DelayAndStopTimer(Timers().ShowKestruneLetter(), std::move(onComplete));
}

void UICommonPort::AnnounceGuardianAction(bool didSacrifice, Action onComplete) {
    UpdateTextOverlay(didSacrifice ? Texts().didSacrifice : Texts().didNotSacrifice, std::move(onComplete));
}

// A chain of overlays: the chosen password, then the outcome, then the death if the bomb went off.
// onComplete travels down exactly one branch, through the last overlay when the bomb was diffused
// and through SetDeadPlayers when it exploded.
void UICommonPort::AnnounceEarlyBombResult(int deadPlayer, bool didBombDiffuse, int selectedPassword,
                                           bool isGuardianSacrificed, Action onComplete) {
    const auto killCarrier = [=, this] {
        // Only the client of the player who dies here gets the button.
        if (deadPlayer == GetMyId()) ActivateKillRequestButton(true);
        SetDeadPlayers({deadPlayer}, ExitCause::Day, onComplete);
    };
    const auto tellOutcome = [=, this] {
        // The guardian's sounds need a sacrifice, and for the wrong one also a password.
        // Sacrificed, not diffused and password 3 plays WrongPasswordGuardian; the same with -1
        // plays nothing.
        if (isGuardianSacrificed && (didBombDiffuse || selectedPassword != -1))
            PlaySound(didBombDiffuse ? SoundType::CorrectPasswordGuardian : SoundType::WrongPasswordGuardian);
        didBombDiffuse ? UpdateTextOverlay(Texts().bombDiffused, onComplete)
                       : UpdateTextOverlay(Texts().bombExploded, killCarrier);
    };
    Boards().SetBombActive(nobody, false);
    UpdateTextOverlay(Format("رمز {} انتخاب شد...", PresenterUtility::ConvertToPersianNumber(selectedPassword)),
                      tellOutcome);
}

// The text is built before the delays and captured by value. One second passes before the overlay
// and another between its end and doneAction.
void UICommonPort::AnnounceOfGunCarrier(Action doneAction, int gunCarrierId, BulletType bulletType) {
    const ModeratorTextConfig& texts = Texts();
    const std::string text =
        About(bulletType == BulletType::Real ? texts.announceRealOfGunCarrier : texts.announceBlankOfGunCarrier,
              gunCarrierId);
    Screen().ResetAllVoiceStateOptions();
    Delay(1, [=, this] { UpdateTextOverlay(text, [=, this] { Delay(1, doneAction); }); });
}

void UICommonPort::SetActiveGunButton(bool canUse, bool active) {
    // When canUse is false the button is left as it is, which is not the same as hiding it.
    // Callers that want it hidden pass true and then false.
    if (canUse) Screen().gunPresenter->SetActive(active);
}

void UICommonPort::SetInteractableGunButton(bool canUse, bool interactable) {
    if (!canUse) return;
    PlayerGunContent& gun = *Screen().gunPresenter;
    interactable ? gun.TurnOnInteractableButton() : gun.TurnOffInteractableButton();
}

// Runs inside the speaker's turn and starts no timer of its own. onChosen is called for a real
// seat only; giving up the shot is not reported.
void UICommonPort::OpenGunCarrierAbility(const Seats& availablePlayers, Callback<int> onChosen, bool canUse) {
    if (!canUse) return;
    const auto aim = [this] {
        // The dialogue would cover half of it.
        SetActiveGunButton(true, false);
        // The running step belongs to the speech, whose time-out answer was set to false. From
        // here on that answer is a seat, which EndSpeech has to allow for.
        Screen().SetOnTimeoutData(nobody);
        Screen().OpenGunAbilityPopup(NightActionState::GunCarrierShotAbility);
    };
    SelectPlayerWithOutTimer(availablePlayers, aim, [=, this](int target) {
        // After a shot the button stays hidden. After a cancelled aim it comes back, provided this
        // client is still the one with the gun; gunCId is read now, not when the aiming began.
        SetActiveGunButton(true, target < 0 && Model().playerController.gunCId == GetMyId());
        if (target >= 0) Call(onChosen, target);
    });
}

// First tells who shot whom, waits two seconds, then tells whether the bullet was real. onComplete
// hangs on the second overlay.
void UICommonPort::GunCarrierShotResult(SelectorSelected pair, BulletType bulletType, Action onComplete) {
    using PresenterUtility::SeatNumber;
    const bool isBlank = bulletType == BulletType::Blank;
    const auto tellBullet = [=, this] {
        UpdateTextOverlay(Format("شلیک {} بود", isBlank ? "مشقی" : "جنگی"), onComplete);
        PlaySound(isBlank ? SoundType::BlanketGunAnnouncement : SoundType::BulletGunAnnouncement);
    };
    Screen().ResetAllVoiceStateOptions();
    Boards().SetPlayerSelectionActive(false, /*setSelectorOff=*/true);
    // The shot borrows the handshake's marks for its pair. ResetUIDataForActivateVoice clears them
    // when the next turn begins.
    Boards().SetHandshakeSelect(pair, true);
    UpdateTextOverlay(
        Format("شلیک از شماره {0} به شماره {1} اتفاق افتاد", SeatNumber(pair.selector), SeatNumber(pair.selected)),
        [=, this] { Delay(2, tellBullet); });
}

}  // namespace dezaz::classic
