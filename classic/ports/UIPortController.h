#pragma once

#include "classic/ui/TimedStep.h"
#include "data/services/sound/SoundType.h"
#include "engine/base/Ref.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
class SceneObject;
class Template;
}  // namespace dezaz

namespace dezaz::classic {

class GameModel;
class MainGamePresenterManager;
class PlayerInfoPresenter;
class PlayerInfoPresenterController;
struct ModeratorTextConfig;
struct TimersConfig;

// The local player picks one of some boards before the time runs out.
struct PlayerSelection {
    float spentTime = 0;
    Seats availablePlayers;
    float time = defaultTimer;
    TimerType timerType = TimerType::HUD;
    int timedPlayerId = nobody;
    // Without a pick the answer is a random one of the players, instead of nobody.
    bool canSelectRandom = false;
    bool resetSelector = true;
    Action onStart;
    // Gets a seat, nobody, or the code of a dialogue's button.
    Callback<int> onComplete;
};

// Why players leave the game, which decides what the moderator says.
enum class ExitCause { Day, Night, DayKick, NightKick, Slaughter };

// What the three ports of the match screen share: the moderator's line and cards, sounds, waits and selections.
// The actions given to it are dropped once the port is gone, so they may capture it freely.
class UIPortController : public Object {
public:
    explicit UIPortController(MainGamePresenterManager& screen);

protected:
    MainGamePresenterManager& Screen() const { return *presenterManager; }
    PlayerInfoPresenterController& Boards() const;
    GameModel& Model() const;
    const ModeratorTextConfig& Texts() const;
    const TimersConfig& Timers() const;
    int GetMyId() const;
    // For an action that is handed to something else than the port's own waits and cards.
    Action Guarded(Action action);
    // Puts the seat's number in place of {0}.
    static std::string About(std::string_view text, int seat);

    // Types the moderator's line. The typing counts as the last sound.
    void UpdateModerator(const std::string& text);
    float GetWriteTime(float plus = 0) const { return writeTime + plus; }

    // The moderator's cards, shown one at a time. onComplete runs when the card has closed, however it closed.
    void UpdateTextOverlay(std::string text, Action onComplete = {}, Sprite picture = {});
    // The card points at a control of the screen.
    void UpdateTextOverlay(std::string text, Action onComplete, SceneObject& control);
    // The objects move into the card, and go with it.
    void UpdateTextOverlay(std::string text, Action onComplete, std::vector<Ref<SceneObject>> objects);
    void UpdateTextOverlayWithSpine(std::string text, Action onComplete, const Template& animation,
                                    bool resetModeratorQueue = false);

    // A sound without a clip has no length.
    void PlaySound(data::SoundType soundType, float startTime = 0, float stopAfter = 0, float volume = 1);
    // One after the other, with a pause after each.
    void PlaySounds(const std::vector<data::SoundType>& soundTypes);
    void PlayMusic(data::SoundType soundType, float volume);
    void StopMusic();
    bool IsPlayAlready(data::SoundType soundType) const;

    void Delay(float seconds, Action action);
    // A step that still runs when the wait is over ends without an answer.
    void DelayAndStopTimer(float seconds, Action action);
    void AfterLastSound(Action action) { Delay(soundDelay, std::move(action)); }
    float LastSoundLength() const { return soundDelay; }

    void StartStep(TimedStep step);
    // A countdown that asks nothing.
    void StartCountdown(float spentTime, float time) { StartStep({.spentTime = spentTime, .time = time}); }
    void SelectPlayer(PlayerSelection selection);
    // For the gun, which is aimed while somebody's speech runs.
    void SelectPlayerWithOutTimer(const Seats& availablePlayers, const Action& onStart, Callback<int> onComplete);
    // The letter's dialogue reports the text itself.
    void WriteMessage(float spentTime, float time, Action onStart, Callback<const std::string&> onComplete);

    // Each shows copies of the players' boards on a card, and then marks the boards on the table.
    void SetDeadPlayers(const Seats& exitPlayers, ExitCause cause, Action doneAction);
    void SetRevivedPlayer(int revivedPlayerId, Action doneAction);
    void AnnounceQuillardRevealedPlayer(int revealedPlayerId, Action doneAction);
    static std::vector<Ref<SceneObject>> Showing(const PlayerInfoPresenter& copy);

    bool hasUnHandledChangeHost = false;

private:
    void OfferPlayers(const Seats& availablePlayers, const Action& onStart);
    AnswerReceiver ClosingSelection(Seats availablePlayers, Callback<int> onComplete);
    const std::string& ExitText(ExitCause cause, std::size_t count) const;

    Ref<MainGamePresenterManager> presenterManager;
    float writeTime = 0;
    float soundDelay = 0;
    // Their card is on its way; a second announcement meanwhile would show them again.
    Seats dying_;
};

}  // namespace dezaz::classic
