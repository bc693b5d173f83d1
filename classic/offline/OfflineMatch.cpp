/*
 * Runs a whole match in one process by stepping the engine and letting each seat's copy handle its
 * commands in turn. While some queue can go on, time moves by single frames; when none can, it
 * leaps to the moment the host's timer is next due. Observers are called around each copy's turn.
 * A cap on the number of texts ends a match that would go on for ever.
 */
#include "classic/offline/OfflineMatch.h"

#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/model/GameDataManagers.h"
#include "data/store/DataManager.h"
#include "engine/loop/Engine.h"
#include "foundation/app/BasicEventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::classic {
namespace {

// Ten times those of a long match.
constexpr int mostTexts = 50000;

}  // namespace

GameConfig MatchRecipe::Config() const {
    PlayerCountList cards = {.playerCounts = static_cast<int>(deck.size()), .shouldShuffle = shouldShuffle};
    // Each card gets an entry of its own, even when a role appears twice, so a deck of 11 gives a
    // player count of 11 and 11 entries.
    for (const RoleList role : deck) cards.roleCountData.push_back({role});
    GameConfig config = LoadShippedGameConfig();
    config.roleConfig.cards = {std::move(cards)};
    return config;
}

void InstallOfflineMatchServices() {
    using foundation::ServiceLocator;
    // Each service is looked up before it is registered, so calling this for match after match
    // keeps those already in place.
    if (!ServiceLocator::IsInited()) ServiceLocator::Init();
    if (!ServiceLocator::TryFind<foundation::EventManager>())
        ServiceLocator::Register(std::make_shared<foundation::BasicEventManager>());
    if (!ServiceLocator::TryFind<data::DataManager>())
        foundation::InstallerRegistration::Create("DataManager_ServiceInstaller")->Install();
}

OfflineMatch::OfflineMatch(const MatchRecipe& recipe)
    : session_(MakeClassicScript(), recipe.Config(), static_cast<int>(recipe.deck.size())) {
    const auto answers = std::make_shared<const ScriptedAnswers>(recipe.answers);
    // The host alone gets the timer, so one clock drives the match; the other seats get null. The
    // answers are shared by all seats and can't be changed through the pointer.
    for (int seat = 0; seat < SeatCount(); ++seat) GiveAgentPorts(Copy(seat), {seat == 0 ? timer_ : nullptr, answers});
    // Attached before the game starts, so that the first texts count too. The callbacks hold this
    // object's address, so the match must stay where it was built.
    Bus().AppendToListenerCallbacks([this](int, const std::string&) { ++textsSent_; });
    Host().StartGame([this] { isGameFinished = true; });
}

bool OfflineMatch::PlayUntil(Engine& engine, const std::function<bool()>& condition) {
    while (!condition()) {
        if (textsSent_ > mostTexts) return false;
        double seconds = Engine::frameSeconds;
        if (IsIdle()) {
            const std::optional<double> wait = timer_->SecondsUntilDue();
            // All queues are stuck and no timer is running, so further steps could change nothing.
            if (!wait) return false;
            // Added to the normal frame: with 30 seconds left, the step is 30 seconds and one
            // frame, which carries the clock past the due time.
            seconds += *wait;
        }
        engine.Step(static_cast<float>(seconds));
        // Runs after the clock has moved and before the copies take their turns, so what the timer
        // sets off can be handled in the same round.
        timer_->RunWhatIsDue();
        for (int seat = 0; seat < SeatCount(); ++seat) HandleCommands(Copy(seat));
    }
    return true;
}

bool OfflineMatch::PlayToEnd(Engine& engine) {
    return PlayUntil(engine, [this] { return IsOver(); });
}

void OfflineMatch::HandleCommands(GameModel& copy) {
    const auto& history = copy.commandManager.History();
    // The history is held by reference, so its size has to be noted before the copy's turn to see
    // whether a command was run.
    const std::size_t runBefore = history.size();
    for (MatchObserver* observer : observers_) observer->BeforeNextCommand(copy);
    copy.commandManager.HandleCommands();
    if (history.size() == runBefore) return;
    for (MatchObserver* observer : observers_) observer->OnCommandRun(copy, *history.back());
}

// A command that never finishes holds its queue, which then counts as idle too: only time can move that on.
bool OfflineMatch::IsIdle() const {
    for (int seat = 0; seat < SeatCount(); ++seat) {
        const CommandManager& queue = Copy(seat).commandManager;
        if (queue.HasQueuedCommands() && queue.CanExecuteNextCommand()) return false;
    }
    return true;
}

int OfflineMatch::TextsDropped() const {
    int dropped = 0;
    for (int seat = 0; seat < SeatCount(); ++seat) dropped += Copy(seat).Strategy().droppedTexts;
    return dropped;
}

}  // namespace dezaz::classic
