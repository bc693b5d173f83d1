// Exits and last-move cards.

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/options/PlayerOptions.h"
#include "classic/model/GameModel.h"
#include "classic/model/UserInputs.h"
#include "classic/ports/PortsStaticTexts.h"
#include "classic/ports/UICommonPort.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/ModeratorTextConfig.h"

namespace dezaz::classic {

void UICommonPort::ResetSpecialData() {
    Boards().ResetLastmoveData();
}

// Runs the choice as a timed step. Everyone sees the popup, but only a player with canSelect may
// pick; the others get a moderator text instead.
void UICommonPort::WaitForLastMoveCommand(float spentTime, int exitPlayerId, const std::vector<LastMove>& lastMoves,
                                          bool canSelect, Callback<LastMove> onComplete) {
    // Onlookers wait longer than the chooser, so their step should not end before the choice
    // arrives. If the selector time were 20, the chooser would have 20 seconds and the onlookers
    // 23.
    constexpr float onlookersExtraSeconds = 3;
    Boards().HideVoteNumbers();
    Screen().SetAllLastMoveFeaturesDeactive();
    const auto open = [&] {
        PlaySound(SoundType::SelectLastMove);
        Boards().SetPlayerDim(exitPlayerId, false);
        Screen().OpenLastMovePopup(exitPlayerId, lastMoves, canSelect);
        if (!canSelect) UpdateModerator(PortsStaticTexts::ChoosingLastMoveCard);
    };
    // The timeout card is drawn here, while the step is being built, and not when the time runs
    // out.
    StartStep({.spentTime = spentTime,
               .time = Timers().WaitForLastMoveSelector() + (canSelect ? 0 : onlookersExtraSeconds),
               .onTimeoutData = UserInputs::SelectRandomFromList(lastMoves),
               .timerType = TimerType::Both,
               .playerId = exitPlayerId,
               .onStart = open,
               .onComplete = [=](const StepAnswer& card) { Call(onComplete, AnswerOr(card, LastMove::Default)); }});
}

// Shows the chosen card, then either opens a sleepless day or just pauses.
void UICommonPort::AnnounceLastMove(CardChoice pair, int dayNumber, Action onComplete) {
    // Clears the marks of defence, votes and cards before the new day, since no night comes
    // between to remove them. The selector is the only new death told.
    const auto stayAwake = [=, this] {
        Boards().SetInDefencePlayers(false);
        Boards().HideVoteNumbers();
        Boards().ClearLastMoveFeatures();
        StartNewDay({.dayNumber = dayNumber,
                     .amIDead = pair.selector == GetMyId(),
                     .moderatorMessage = Texts().insomnia,
                     .deadIds = {pair.selector},
                     .isInsomnia = true},
                    onComplete);
    };
    // With a delay of 3, an ordinary card waits 4 seconds before onComplete. Insomnia waits 3 and
    // then goes through the whole of StartNewDay, which calls onComplete itself.
    const auto goOn = [=, this] {
        if (pair.card != LastMove::Insomnia) return Delay(Timers().AfterSelectLastMoveDelay() + 1, onComplete);
        PlaySound(SoundType::DeclareNoSleepDetail);
        Delay(Timers().AfterSelectLastMoveDelay(), stayAwake);
    };
    // Default means there is no card to show, so the result screen is skipped while the pause is
    // kept.
    if (pair.card == LastMove::Default) return goOn();
    Screen().ShowLastMoveResult(pair.selector, pair.card, Guarded(goOn));
}

void UICommonPort::SetVertigoOnPlayer(int vertigoPlayerId, Action onComplete) {
    UpdateTextOverlay(vertigoPlayerId == nobody ? Texts().selectedNoOne : Texts().someoneGotVertigo);
    // Even with no time to wait, completion goes through DelayAndStopTimer like the other card
    // steps.
    DelayAndStopTimer(0, std::move(onComplete));
}

void UICommonPort::AnnounceGreenPath(int, int greenPathPlayerId, Action onComplete) {
    AnnounceCardTarget(greenPathPlayerId, OpCode::AnnounceGreenPath, Timers().AfterSelectSomePlayerLastMove(),
                       std::move(onComplete));
}

void UICommonPort::AnnounceRedCarpet(int, int redCarpetPlayerId, Action onComplete) {
    // The wait is a fixed 2 seconds, whereas the green path reads its wait from Timers().
    AnnounceCardTarget(redCarpetPlayerId, OpCode::AnnounceRedCarpet, 2, std::move(onComplete));
}

void UICommonPort::AnnounceCardTarget(int playerId, OpCode feature, float seconds, Action onComplete) {
    if (playerId == nobody) UpdateTextOverlay(Texts().selectedNoOne);
    Boards().SetLastMoveFeaturesActivate(playerId, true, feature);
    // For the red carpet, seat 4 gives a wait of 2 seconds and nobody gives 0. The feature call
    // above is made in both cases.
    DelayAndStopTimer(playerId == nobody ? 0 : seconds, std::move(onComplete));
}

void UICommonPort::AnnounceBeautifulMind(RoleGuess pair, int exitPlayerId, bool showRole, bool success,
                                         Action onComplete) {
    const ModeratorTextConfig& texts = Texts();
    // A missing seat or role is tested before success, so an incomplete guess shows neither the
    // success nor the failure text.
    if (pair.seat == nobody || pair.role == RoleList::Default) {
        UpdateTextOverlay(texts.selectedNoOne);
    } else if (success) {
        PlaySound(PresenterUtility::IsDezaz(pair.role) ? SoundType::SeeDezazRoles : SoundType::SeeCityRoles);
        UpdateTextOverlay(texts.successBeautifulMind, {}, texts.successBeautifulMindIcon);
        if (showRole) Boards().ShowRolePublic(pair.seat);
    } else {
        UpdateTextOverlay(texts.failBeautifulMind, {}, texts.failBeautifulMindIcon);
    }
    // The texts above stay up for this delay before the outcome is applied. Only the failing
    // branch passes onComplete to SetDeadPlayers, so each path finishes the step in its own way.
    DelayAndStopTimer(Timers().InTheEndOfBeautifulMindStage(), [=, this] {
        success ? Call(onComplete) : SetDeadPlayers({exitPlayerId}, ExitCause::Day, onComplete);
    });
}

void UICommonPort::AnnounceSilentOfLambs(int silentId, int exitPlayerId, Action onComplete) {
    if (silentId == nobody) UpdateTextOverlay(Texts().selectedNoOne);
    Boards().SetSilencePlayerActive(silentId, true);
    // The death waits until the silence mark has been on show, and onComplete is left to
    // SetDeadPlayers.
    DelayAndStopTimer(Timers().InTheEndOfBeautifulMindStage(),
                      [=, this] { SetDeadPlayers({exitPlayerId}, ExitCause::Day, onComplete); });
}

void UICommonPort::AnnounceIdentityDisclosure(int exitPlayerId, Action onComplete) {
    Boards().ShowRolePublic(exitPlayerId);
    // The role option is added to the copy made for the overlay, not to the presenter of the seat
    // itself.
    PlayerInfoPresenter& copy = Boards().MakeCopy(exitPlayerId);
    copy.AddOption<PlayerRoleOption>();
    copy.SetupPublicRole(Boards().GetRoleList(exitPlayerId), TeamsideRole::Citizen, /*showHats=*/false);
    copy.ShowPublicRole(true);
    UpdateModerator(About(Texts().identityDisclosure, exitPlayerId));
    // The overlay carries onComplete, so this step needs no delay of its own.
    UpdateTextOverlay(Texts().identityDisclosureOverlayText, std::move(onComplete), Showing(copy));
}

void UICommonPort::AnnouncementOfTheDaysDeaths(int killedPlayer, Action doneAction) {
    // Waits for the last sound, so that the death is not shown over an announcement still playing.
    AfterLastSound([=, this] { SetDeadPlayers({killedPlayer}, ExitCause::Day, doneAction); });
}

}  // namespace dezaz::classic
