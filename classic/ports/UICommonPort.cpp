// The opening and the end of a match, and the small services to the host's script.

#include "classic/ports/UICommonPort.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/RoleCardPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Timer.h"
#include "classic/ui/hud/FooterPresenter.h"
#include "classic/ui/hud/NumberOfSpectatorPresenter.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/ModeratorTextConfig.h"
#include "data/analytics/rating/RateAppHandler.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/loop/Time.h"
#include "foundation/locator/ServiceLocator.h"
#include "meta/seasonpass/SeasonPassService.h"

namespace dezaz::classic {
namespace {

// Credits the season pass with the amount stored for a win or a loss in this match. Does nothing
// when no season pass service is registered.
void AddSeasonPassScore(bool amIWon) {
    auto* seasonPass = foundation::ServiceLocator::TryFind<meta::season::SeasonPassService>();
    if (!seasonPass) return;
    seasonPass->Progress(amIWon ? data::Field<data::ThisMatchWinSeasonPassAmount>().value
                                : data::Field<data::ThisMatchLoseSeasonPassAmount>().value);
}

}  // namespace

// Puts up a first moderator line, so there is a text to read before the match sends its first
// command.
UICommonPort::UICommonPort(MainGamePresenterManager& screen) : UIPortController(screen) {
    UpdateModerator(Texts().initializeGame);
}

// Takes copies of what the port and the screen need. It has to run before the same actions are
// moved on to the boards, as a moved-from function can no longer be relied on.
void UICommonPort::TakeActions(const PlayerActions& actions) {
    sendKillRequest = actions.sendKillRequest;
    spectatorExitGame = actions.spectatorExitGame;
    Screen().InquiryFunc = actions.getSpectatorsRole;
    Screen().lastInquiryDateFunc = actions.getLastInquiryDate;
}

// The stage and the screen each keep their own idea of night, so both are set here together. The
// opening and the introductory night pass -1 as the day number, since day 1 has not begun.
void UICommonPort::ShowTimeOfDay(bool isNight, int dayNumber) {
    Screen().stagePresenter->UpdatePresenter(isNight, dayNumber);
    Screen().SetNight(isNight);
}

bool UICommonPort::AmIGod() const {
    return GetMyId() == Model().playerController.GetGodId();
}

// A player who is out may still be called back, so he can leave only when the revival has been
// used up or when he is not available for it.
bool UICommonPort::MayLeave() const {
    const ThessamarInfo& revival = Model().thessamarInfo;
    return revival.isAbilityUsed || revival.IsUnavailablePlayer(GetMyId());
}

void UICommonPort::InitializeGame(const std::vector<PlayerModel>& players, int myId, PlayerActions actions,
                                  Action onComplete) {
    // These two fields outlive a match, so the entries of the previous one are cleared before the
    // new players are introduced.
    data::Field<data::ReportedPlayersRole>().SetValue("");
    data::Field<data::MutePlayerLocally>().SetValue("");
    TakeActions(actions);
    Boards().RegisterSendEmotionCallbacks(std::move(actions));
    UpdateTextOverlayWithSpine(Texts().gameStart, {}, Texts().gameStartSpine, /*resetModeratorQueue=*/true);
    // onComplete is due after the introductions and a further delay, not when this method returns.
    Boards().IntroducePlayers(players, myId, Bind(this, [this, onComplete] {
                                  DelayAndStopTimer(Timers().AfterIntroducePlayerDelay(), onComplete);
                              }));
    // The greeting plays in the user's first match only. Setting the field to 0 makes later
    // matches skip it.
    if (auto& isFirstMatch = data::Field<data::IsThisUsersFirstGameplaySession>(); isFirstMatch.GetBool()) {
        PlaySound(SoundType::FirstTimeGreeting, Timers().FirstTimeGreeting());
        isFirstMatch.SetValue(0);
    }
    ShowTimeOfDay(/*isNight=*/false, -1);
}

void UICommonPort::UpdateUI(GameModel& gameModel, int myId, int godId, const GameData& gameData, PlayerActions actions,
                            Action doneAction) {
    TakeActions(actions);
    Boards().RestoreData(myId, gameData, std::move(actions));
    Screen().vertigoStateObject->SetActive(false);
    UpdateModerator({});

    // A player is out if he came as a watcher or if he has joined the spectators during the match.
    // The difference matters on the next line: a watcher gets no kill request button, while a
    // player who was eliminated gets it as soon as he may leave.
    const bool amIOut = Boards().AmIWatching() || Contains(gameData.playerData.spectatorsId, myId);
    ActivateKillRequestButton(amIOut && !Boards().AmIWatching() && MayLeave());
    // Emotes come back just for a player who is still in the game during the day's speeches, and
    // neither for the game master nor for someone marked as unavailable.
    if (!amIOut && gameData.gameState == GameStates::DaySpeaking && myId != godId &&
        !gameModel.thessamarInfo.IsUnavailablePlayer(myId))
        Boards().ActivateAllEmoteOptions();
    Boards().SetAllLastRecievedEmoteIcons(gameModel.playerController.lastRecievedEmoteNames);

    const Roles& roles = gameData.partyCardData.shuffledRoleCards;
    // A watcher has no card of his own, so he gets the exit button, his own footer and the
    // spectator counter instead.
    if (Boards().AmIWatching()) {
        Screen().ActivateExitSpectatorButton(spectatorExitGame, true);
        Screen().stagePresenter->footerPresenter->SetSpectatorFooter();
        Screen().displayTheNumberOfSpectators->SetActive(true);
    } else if (myId < std::ssize(roles)) {
        // A seat beyond the end of the list has no card and is skipped: with 10 cards, seat 9 is
        // shown its card and seat 10 is not.
        Screen().roleCardPresenterController->JustShowRole(roles[myId]);
    }
    ShowTimeOfDay(gameData.gameModelData.isNight, gameData.gameModelData.dayCounter);
    Screen().OpenGunCarrierPopup(!amIOut && gameData.playerData.gunCId == myId);
    if (myId == godId) Boards().ShowTableToGod();
    // The model is read inside the delayed action, so the marker follows the state three seconds
    // from now and not the one at the time of the call.
    Delay(3, [this] {
        const int murrovaneId = Model().playerController.GetRoleId(RoleList::Murrovane);
        // Below zero when nobody carries the curse yet, and then the murrovane's own seat is
        // marked. With -1 and the murrovane on seat 4 the marker goes to seat 4; with 7 it goes to
        // seat 7.
        const int cursedId = Model().murrovaneInfo.murrovaneCursedId;
        if (GetMyId() == murrovaneId || AmIGod())
            Screen().InitialDisplayCurseOnWizardPlayer(cursedId < 0 ? murrovaneId : cursedId);
    });
    // Called at once, so the match goes on before the curse marker has appeared.
    Call(doneAction);
}

// The steps are written from last to first. The overlay starts the deal, the deal starts
// openTheDay, and that one plays its sounds and then starts the new day, which receives
// onComplete.
void UICommonPort::HandleBlindDay(const StartGameCommandData& data, int murrovaneId, int myId, const Seats&,
                                  Action onComplete) {
    const Action openTheDay = Bind(this, [=, this] {
        if (myId == murrovaneId || AmIGod()) Screen().InitialDisplayCurseOnWizardPlayer(murrovaneId);
        PlaySounds({SoundType::StartBlindDay, SoundType::BeCarefulSound});
        AfterLastSound([=, this] { StartNewDay({.stopTimer = true}, onComplete); });
    });
    // Takes a copy of the roles, because data is a reference and the deal begins only after the
    // overlay.
    const auto deal = [=, this, roles = data.playerRoles] {
        Screen().roleCardPresenterController->Deal(roles, openTheDay);
    };
    UpdateTextOverlayWithSpine(Texts().givingCard, deal, Texts().givingCardSpine);
    UpdateModerator(Texts().givingCard);
    Boards().SetAllPlayerDim();
    PlaySounds({SoundType::DistributingCards, SoundType::BeforeBlindDay});
}

void UICommonPort::HandleIntroNightWithoutCards(const HandleIntroNightCommandData& data, Action onComplete, Action) {
    DeactiveAllEmote();
    ResetUIDataForActivateVoice();
    PlaySound(SoundType::GameStagesIntroNight);
    // Night falls once the announcement has been heard. The roles are copied for the same reason
    // as in HandleBlindDay.
    DelayAndStopTimer(LastSoundLength(), [=, this, roles = data.playerRoles] { StartIntroNight(roles, onComplete); });
}

// Second half of HandleIntroNightWithoutCards. The roles are set on the boards before the stage
// turns to night, and onComplete waits for the wake-up sound.
void UICommonPort::StartIntroNight(const Roles& playerRoles, Action onComplete) {
    UpdateModerator(Texts().handleIntroNight);
    PlaySound(SoundType::WakeupDezazInIntroNight);
    Boards().SetPublicRole(playerRoles, /*isIntro=*/true);
    ShowTimeOfDay(/*isNight=*/true, -1);
    AfterLastSound(std::move(onComplete));
}

// Closes the introductory night and opens day 1. The cursed seat is read from the model, and only
// the game master is shown it here.
void UICommonPort::HandleEndOfTheIntroNight(std::optional<int>, Action onComplete) {
    if (AmIGod()) Screen().SetWizardCurseOnThePlayer(Model().murrovaneInfo.murrovaneCursedId);
    Boards().SetPlayerSelectionActive(false, /*setSelectorOff=*/true);
    // Waits twice: first for sounds still playing from the night, then for the closing
    // announcement, so the day does not begin in the middle of either.
    AfterLastSound([=, this] {
        PlaySound(SoundType::GameStagesEndOfTheNight);
        AfterLastSound([=, this] { StartNewDay({.dayNumber = 1, .stopTimer = true}, onComplete); });
    });
}

void UICommonPort::SetupPublicRoles(const Roles& roles, bool isIntro, bool updateUI) {
    Boards().SetPublicRole(roles, isIntro);
    if (updateUI) Screen().roleCardPresenterController->JustShowRole(RoleList::NormalDezaz);
}

// The caller goes on after a fixed four seconds, which gives the player time to read his card.
void UICommonPort::SetupRoleCardPresenter(RoleList roleType, Action doneAction) {
    Screen().roleCardPresenterController->JustShowRole(roleType);
    Screen().WaitForSeconds(4, std::move(doneAction));
}

void UICommonPort::SetPublicRoleData(const Roles& rolesData) {
    Boards().SetPublicRole(rolesData, /*isIntro=*/false);
}

void UICommonPort::ShowPublicRoleToGod() {
    Boards().ShowPublicRoleForGod();
}

// finish is called as soon as the ending has been set in motion; it does not wait for the sounds
// or for the continue button.
void UICommonPort::FinishGame(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) {
    ShowEnd(winnerSide, soundTypes, amIWon, *Screen().ContinueToResultPopup);
    Call(finish);
}

void UICommonPort::FinishGameForGod(TeamsideRole winnerSide, const Sounds& soundTypes, Action finish, bool amIWon) {
    ShowEnd(winnerSide, soundTypes, amIWon, *Screen().ContinueToResultPopupForGod);
    Call(finish);
}

// Shared by both endings, which differ in the continue button they pass in. It first stores the
// result on the screen, then stops the timer and clears speeches, emotes, buttons and selections,
// so nothing can be played on a finished match. The button appears only when the boards have
// finished their part.
void UICommonPort::ShowEnd(TeamsideRole winnerSide, const Sounds& soundTypes, bool amIWon,
                           SceneObject& continueButton) {
    const ModeratorTextConfig& texts = Texts();
    // A winner that is neither the dezaz team nor the citizens gets the kestrune's text and
    // animation.
    const auto [text, animation] = winnerSide == TeamsideRole::Dezaz ? std::pair(texts.dezazWon, texts.dezazWinSpine)
                                   : winnerSide == TeamsideRole::Citizen
                                       ? std::pair(texts.CityWon, texts.cityWinSpine)
                                       : std::pair(texts.kestruneWon, texts.kestruneWinSpine);
    Screen().gameFinishTime = Time::UtcNow();
    Screen().amIWon = amIWon;
    Screen().winnerSide = winnerSide;
    UpdateTextOverlayWithSpine(text, {}, animation);

    Screen().JustStopTimer(/*isDataSent=*/true);
    ResetUIDataForActivateVoice();
    UpdateModerator(text);
    DeactiveAllEmote();
    SetActiveGunButton(true, false);
    ActivateKillRequestButton(false);
    Boards().ClearLastMoveFeatures();
    Boards().SetPlayerSelectionActive(false, /*setSelectorOff=*/true);
    // isPaidAsWinner is worked out now and kept, so it does not depend on the model when the
    // boards are done. The game master belongs to no side and is paid the winner's amount even if
    // amIWon is false.
    Boards().FinishGameState([button = Ref(&continueButton), isPaidAsWinner = amIWon || AmIGod()] {
        button->SetActive(true);
        AddSeasonPassScore(isPaidAsWinner);
    });
    PlaySound(amIWon ? SoundType::Win : SoundType::Lose);
    PlaySounds(soundTypes);
    // Marks the app's rating popup to be shown after a win, never after a loss.
    if (amIWon) foundation::ServiceLocator::Find<data::RateAppHandler>().TagToShowRatePopup();
}

void UICommonPort::SetTimeoutCallback(Action onTimeout, std::function<bool()>) {
    Screen().SetTimeoutCallbackFunction(std::move(onTimeout));
}

// Passing false changes nothing: this call can stop the host timer but not start it again.
void UICommonPort::SetHostTimeoutCallbackStop(bool isStopHostTimer) {
    if (isStopHostTimer) StopHostTimer();
}

void UICommonPort::StopHostTimer() {
    Screen().timer->StopHostTimer();
}

bool UICommonPort::IsHostTimerActive() const {
    return Screen().IsHostTimerActive();
}

void UICommonPort::WaitForSeconds(float time, Action onComplete) {
    Screen().WaitForSeconds(time, std::move(onComplete));
}

void UICommonPort::StartRetryWait(float time, Action doneAction) {
    Screen().StartRetryWait(time, std::move(doneAction));
}

void UICommonPort::UpdateChangeHostStatus(bool state) {
    hasUnHandledChangeHost = state;
}

// A single sound goes through the overload for one sound; every other list, an empty one included,
// goes to PlaySounds. Without a doneAction nothing is queued behind the sounds.
void UICommonPort::PlaySound(const Sounds& soundTypes, Action doneAction) {
    soundTypes.size() == 1 ? PlaySound(soundTypes.front()) : PlaySounds(soundTypes);
    if (doneAction) AfterLastSound(std::move(doneAction));
}

void UICommonPort::CloseAllPopup(float delay) {
    Screen().CloseAllPopup(delay);
}

void UICommonPort::SetAllPlayersDim() {
    Boards().SetAllPlayerDim();
}

void UICommonPort::SetDead(int lastExited, bool isGodAct) {
    SetDeadPlayers({lastExited}, isGodAct ? ExitCause::DayKick : ExitCause::Day, {});
}

// The mark for a player who has left is shown only while he is not known to be dead. With state
// true, an empty isDead shows it and a true one hides it; with state false it is always hidden.
void UICommonPort::SetPlayerLeaveActive(int leftPlayerId, std::optional<bool> isDead, bool state) {
    Boards().SetLeavePlayerActive(leftPlayerId, state && !isDead.value_or(false));
}

// Refuses a watcher whatever state is passed, so callers need not check for one.
void UICommonPort::ActivateKillRequestButton(bool state) {
    Screen().ActivateKillRequestButton(sendKillRequest, state && !Boards().AmIWatching());
}

// The counter is updated first and then hidden if nobody is watching, so it never stands at 0 on
// the screen.
void UICommonPort::UpdateTheNumberOfSpectatorsInUI(int count) {
    Screen().displayTheNumberOfSpectators->UpdateCounter(count);
    Screen().displayTheNumberOfSpectators->SetActive(count > 0);
}

}  // namespace dezaz::classic
