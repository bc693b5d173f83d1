/*
 * Turns the steps of a match into moderator cards, sounds, waits and board selections, and reports
 * back through callbacks. A selection goes from SelectPlayer to OfferPlayers when the step starts,
 * and to the receiver made by ClosingSelection when it ends. Callbacks are bound to the port,
 * because cards and waits can outlast it. Each call to PlaySound overwrites soundDelay, so
 * AfterLastSound has to come right after the sound it waits for. SetDeadPlayers keeps the seats
 * whose card is still open in dying_, which links its overlapping calls.
 */
#include "classic/ports/UIPortController.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/model/GameModel.h"
#include "classic/model/UserInputs.h"
#include "classic/ui/MainGamePresenterManager.h"
#include "classic/ui/Moderator.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/ui/stage/StagePresenter.h"
#include "classic/views/ModeratorTextConfig.h"
#include "data/services/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {
namespace {

// Looked up on each call instead of being stored, so the port keeps no reference that could
// outlive the service. Narrator does the same.
data::AudioManager& PortAudio() {
    return foundation::ServiceLocator::Find<data::AudioManager>();
}

Moderator& Narrator() {
    return foundation::ServiceLocator::Find<Moderator>();
}

}  // namespace

UIPortController::UIPortController(MainGamePresenterManager& screen) : presenterManager(&screen) {}

PlayerInfoPresenterController& UIPortController::Boards() const {
    return Screen().Boards();
}

GameModel& UIPortController::Model() const {
    return Screen().Model();
}

const ModeratorTextConfig& UIPortController::Texts() const {
    return Screen().GetModeratorConfig();
}

const TimersConfig& UIPortController::Timers() const {
    return Screen().Timers();
}

int UIPortController::GetMyId() const {
    return Boards().GetMyId();
}

// Expects the raw seat. SeatNumber is applied here, so a number that was already converted would
// be converted twice.
std::string UIPortController::About(std::string_view text, int seat) {
    return Format(text, PresenterUtility::SeatNumber(seat));
}

// Checks two lifetimes: Bind covers the port, and the test inside covers the screen, which may go
// first. Without that test the action could reach Screen(), which dereferences the pointer
// unchecked.
Action UIPortController::Guarded(Action action) {
    return Bind(this, [this, action = std::move(action)] {
        if (presenterManager) Call(action);
    });
}

void UIPortController::UpdateModerator(const std::string& text) {
    constexpr float writeSpeed = 0.07f;
    // The result times 0.07 gives the seconds of typing, so 40 gives 2.8. A negative result counts
    // as 0.
    writeTime =
        writeSpeed * static_cast<float>(std::max(0, Screen().stagePresenter->UpdateModerator(text, writeSpeed)));
    // Skipped at 0, because a stopAfter of 0 puts no cap on the length in PlaySound. The length of
    // the previous sound then stays in soundDelay.
    if (writeTime > 0) PlaySound(SoundType::TypingSound, 0, writeTime, 0.3f);
}

void UIPortController::UpdateTextOverlay(std::string text, Action onComplete, Sprite picture) {
    Narrator().AddModerator(std::move(text), Guarded(std::move(onComplete)), std::move(picture), false);
}

void UIPortController::UpdateTextOverlay(std::string text, Action onComplete, SceneObject& control) {
    Narrator().AddModerator(std::move(text), Guarded(std::move(onComplete)), control);
}

void UIPortController::UpdateTextOverlay(std::string text, Action onComplete, std::vector<Ref<SceneObject>> objects) {
    Narrator().AddModerator(std::move(text), Guarded(std::move(onComplete)), std::move(objects));
}

void UIPortController::UpdateTextOverlayWithSpine(std::string text, Action onComplete, const Template& animation,
                                                  bool resetModeratorQueue) {
    std::vector<Ref<SceneObject>> shown;
    // A failure is only logged, so the card still appears with its text. The next step hangs on
    // that card's onComplete.
    if (animation) RunLoggingFailure([&] { shown.emplace_back(Instantiate(animation))->SetActive(false); });
    Narrator().AddModerator(std::move(text), Guarded(std::move(onComplete)), std::move(shown), resetModeratorQueue);
}

void UIPortController::PlaySound(SoundType soundType, float startTime, float stopAfter, float volume) {
    // Reset first, so that Default or a failed start leaves a length of 0, and AfterLastSound
    // doesn't wait for some earlier sound.
    soundDelay = 0;
    if (soundType == SoundType::Default) return;
    RunLoggingFailure([&] { soundDelay = PortAudio().PlaySound(soundType, volume, startTime, stopAfter); });
    // A sound that is cut short counts only up to the cut: 3 seconds with a stopAfter of 1.2 give
    // 1.2, while 0.8 seconds stay 0.8.
    if (stopAfter > 0) soundDelay = std::min(soundDelay, stopAfter);
}

// Starts all the sounds at once with growing offsets. With lengths of 2 and 1 seconds they get the
// offsets 0 and 2.5, and the total is 4. A Default entry adds just its pause.
void UIPortController::PlaySounds(const Sounds& soundTypes) {
    constexpr float pause = 0.5f;
    float offset = 0;
    for (const SoundType sound : soundTypes) {
        PlaySound(sound, offset);
        offset += soundDelay + pause;
    }
    // Replaces the length of the last single sound with the total, so AfterLastSound waits for the
    // whole row. An empty list gives 0.
    soundDelay = offset;
}

void UIPortController::PlayMusic(SoundType soundType, float volume) {
    RunLoggingFailure([&] {
        PortAudio().StopMusic();
        PortAudio().PlayMusic(soundType, volume);
    });
}

void UIPortController::StopMusic() {
    PortAudio().StopMusic();
}

// Both halves of the pair have to match, so a different track that is playing gives false.
bool UIPortController::IsPlayAlready(SoundType soundType) const {
    return PortAudio().IfThereIsAMusicPlaying() == std::pair(true, soundType);
}

void UIPortController::Delay(float seconds, Action action) {
    Screen().Delay(seconds, Guarded(std::move(action)));
}

void UIPortController::DelayAndStopTimer(float seconds, Action action) {
    Screen().Delay(seconds, Guarded(std::move(action)), /*stopTimer=*/true);
}

// Only onComplete is bound to the port here; onStart is handed on as it is.
void UIPortController::StartStep(TimedStep step) {
    step.onComplete = Bind(this, [receiver = std::move(step.onComplete)](const StepAnswer& it) { Call(receiver, it); });
    Screen().StartTimer(std::move(step));
}

void UIPortController::SelectPlayer(PlayerSelection selection) {
    // The reference stays good because only onComplete is moved out of the selection, and
    // ClosingSelection takes its own copy of the seats.
    const Seats& offered = selection.availablePlayers;
    // The random seat is drawn now, not when the time runs out. onStart captures locals by
    // reference, so it has to run before this method returns.
    StartStep({.spentTime = selection.spentTime,
               .time = selection.time,
               .onTimeoutData = selection.canSelectRandom ? UserInputs::SelectRandomFromList(offered) : nobody,
               .timerType = selection.timerType,
               .playerId = selection.timedPlayerId,
               .resetSelector = selection.resetSelector,
               .onStart = [&] { OfferPlayers(offered, selection.onStart); },
               .onComplete = ClosingSelection(offered, std::move(selection.onComplete))});
}

void UIPortController::SelectPlayerWithOutTimer(const Seats& availablePlayers, const Action& onStart,
                                                Callback<int> onComplete) {
    OfferPlayers(availablePlayers, onStart);
    // This path doesn't go through StartStep, so the receiver has to be bound to the port here.
    Screen().SetOnCompleteActionGunCarrier(Bind(this, ClosingSelection(availablePlayers, std::move(onComplete))));
}

void UIPortController::OfferPlayers(const Seats& availablePlayers, const Action& onStart) {
    // Dims everyone before lighting the offered boards. The other way round, the offered ones
    // would end up dim too.
    Boards().SetAllPlayerDim();
    Boards().SetPlayerDim(availablePlayers, false);
    Boards().ActivePlayers(availablePlayers, Handover::AtTimeout);
    Call(onStart);
    Screen().ActivePlayersGlow(availablePlayers, PlayerGlowType::White, true);
}

// The receiver runs long after the selection was set up, so it holds the seats by value. The
// boards are tidied before onComplete, which may start the next selection and would otherwise have
// its glow removed.
AnswerReceiver UIPortController::ClosingSelection(Seats availablePlayers, Callback<int> onComplete) {
    return [=, this](const StepAnswer& answer) {
        // Can be nobody or a button's code as well as a seat. With 2, 5 and 7 offered and 5
        // chosen, all three are dimmed and then 5 is lit again.
        const int chosen = AnswerOr(answer, nobody);
        Boards().SetPlayerDim(availablePlayers, true);
        Boards().SetPlayerDim(chosen, false);
        Boards().DeactivePlayersGlow();
        Call(onComplete, chosen);
    };
}

// The text goes from the dialogue straight to onComplete, and the step's own answer is ignored:
// its end only closes the popups. openLetter uses the parameters by reference and moves onComplete
// away, so it may run only once, and before this method returns.
void UIPortController::WriteMessage(float spentTime, float time, Action onStart,
                                    Callback<const std::string&> onComplete) {
    const auto openLetter = [&] {
        Boards().SetAllPlayerDim();
        Screen().OpenKestruneNightDialoguePopup(std::move(onComplete));
        Call(onStart);
    };
    const auto closeLetter = [this](const StepAnswer&) {
        Boards().DeactivePlayersGlow();
        Screen().CloseAllClosablePopup();
    };
    StartStep({.spentTime = spentTime, .time = time, .onStart = openLetter, .onComplete = closeLetter});
}

// Only the text for a single player tells day from night; several players share one text for
// deaths and one for kicks. Slaughter is the default case. The result refers into the config and
// isn't a copy.
const std::string& UIPortController::ExitText(ExitCause cause, std::size_t count) const {
    const ModeratorTextConfig& texts = Texts();
    const bool isOne = count == 1;
    switch (cause) {
        case ExitCause::Day: return isOne ? texts.dayDead : texts.nightDeads;
        case ExitCause::Night: return isOne ? texts.nightDead : texts.nightDeads;
        case ExitCause::DayKick: return isOne ? texts.dayKick : texts.nightKicks;
        case ExitCause::NightKick: return isOne ? texts.nightKick : texts.nightKicks;
        default: return isOne ? texts.nightSlaughtered : texts.nightSlaughtereds;
    }
}

void UIPortController::SetDeadPlayers(const Seats& exitPlayers, ExitCause cause, Action doneAction) {
    Seats newDead;
    std::vector<Ref<SceneObject>> copies;
    for (const int id : exitPlayers) {
        // Drops negative ids, players already dead, repeats within the list and seats whose card
        // is still open. With 5 in dying_ and nobody dead, {3, 3, -1, 5} leaves only 3.
        if (id < 0 || Boards().IsPlayerDead(id) || Contains(newDead, id) || Contains(dying_, id)) continue;
        newDead.push_back(id);
        dying_.push_back(id);
        PlayerInfoPresenter& copy = Boards().MakeCopy(id);
        copy.SetDeadActiveDelay(1);
        copies.push_back(&copy.GetObject());
    }
    // With nobody new to show, the caller goes on at once, without a card.
    if (newDead.empty()) return Call(doneAction);
    // Runs when the card has closed, so it captures by value. Until then the boards on the table
    // stay as they were, and dying_ holds the seats.
    const auto markThem = [=, this] {
        for (const int id : newDead) RemoveFirst(dying_, id);
        Boards().SetDeadPlayers(newDead);
        // If the local player is among them, a second card follows, and doneAction waits for that
        // one instead.
        if (!Contains(newDead, GetMyId())) return Call(doneAction);
        UpdateTextOverlay(cause == ExitCause::Slaughter ? Texts().youSlaughtered : Texts().youKilled, doneAction);
    };
    UpdateTextOverlay(ExitText(cause, newDead.size()), markThem, std::move(copies));
}

void UIPortController::SetRevivedPlayer(int revivedPlayerId, Action doneAction) {
    if (revivedPlayerId == nobody) return Call(doneAction);
    PlaySound(SoundType::AnnounceRevive);
    const bool isMe = revivedPlayerId == GetMyId();
    if (isMe) Screen().ActivateKillRequestButton({}, false);
    PlayerInfoPresenter& copy = Boards().MakeCopy(revivedPlayerId);
    copy.ShowRevival();
    // The board on the table changes only after the card has closed; before that, just the copy
    // shows the revival.
    const auto bringBack = [=, this] {
        Boards().SetRevivedPlayer(revivedPlayerId);
        Boards().SetPlayerDim(revivedPlayerId, true);
        Boards().GetPlayerPresenter(revivedPlayerId)->ShowRevival();
        Call(doneAction);
    };
    UpdateTextOverlay(isMe ? Texts().youRevived : Texts().someOneRevived, bringBack, Showing(copy));
}

void UIPortController::AnnounceQuillardRevealedPlayer(int revealedPlayerId, Action doneAction) {
    // A player who is not a dezaz gets no sound and no card, and the caller goes on at once.
    if (!PresenterUtility::IsDezaz(Model().playerController.GetRoleType(revealedPlayerId))) return Call(doneAction);
    PlaySound(SoundType::AnnounceQuillardSelectedDezaz);
    UpdateTextOverlay(Texts().QuillardResult, std::move(doneAction), Showing(Boards().MakeCopy(revealedPlayerId)));
}

std::vector<Ref<SceneObject>> UIPortController::Showing(const PlayerInfoPresenter& copy) {
    return {&copy.GetObject()};
}

}  // namespace dezaz::classic
