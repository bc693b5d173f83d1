#include <set>

#include "classic/commands/CommandTable.h"
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/offline/SeededMatch.h"
#include "classic/online/OfflineMessageTransferer.h"
#include "classic/session/OfflineMessageBus.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/device/RecordingDevice.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/Engine.h"

namespace dezaz::classic {
namespace {

constexpr int fuzzedSeatCount = 11;

void EnterAPhaseThatAllows(GameModel& model, const JsonNode& text) {
    const CommandKind* command = FindCommandKind(static_cast<OpCode>(text["opCode"].AsInt(-1)));
    const MessageKind* message = FindMessageKind(static_cast<MessageOpcodes>(text["messageOpcode"].AsInt(-1)));
    if (!command) return;
    const PhaseSet phases = message ? message->phases : command->phases;
    for (int phase = 0; phase <= static_cast<int>(GameStates::EarlySleep); ++phase) {
        if (phases.Has(model.Checker().GetCurrentGameState())) return;
        model.Checker().SetCurrentGameState(static_cast<GameStates>(phase));
    }
}

// Commands and players' messages for one seat's copy of a match: {"seat": 0, "texts": [...]}. Seat 0 is the host,
// whose flow answers them. The copy is led into a fitting phase for each, and offline nobody's right to send is
// checked, so this goes further than a hostile player could.
class CommandFuzz final : public FuzzTarget {
public:
    CommandFuzz() {
        DevicePlatform::Install(std::make_unique<RecordingDevice>());
        InstallOfflineMatchServices();
        config_ = RecipeForSeed(1).Config();
    }

private:
    // For each kind of text in some matches: the opening of its match, and the few texts up to its first use.
    std::vector<std::string> Seeds() override {
        constexpr size_t openingTexts = 2, textsBefore = 2;
        std::vector<std::string> seeds;
        std::set<std::pair<int, int>> seen;
        for (const int matchSeed : {1, 2}) {
            const std::vector<JsonNode> texts = RecordMatch(matchSeed);
            for (size_t last = openingTexts + textsBefore; last < texts.size(); ++last) {
                if (!seen.emplace(texts[last]["opCode"].AsInt(), texts[last]["messageOpcode"].AsInt()).second) continue;
                JsonNode chosen = JsonNode::Array({texts.begin(), texts.begin() + openingTexts});
                for (size_t index = last - textsBefore; index <= last; ++index) chosen.Add(texts[index]);
                seeds.push_back(JsonNode{{"seat", 0}, {"texts", chosen}}.Dump());
            }
        }
        return seeds;
    }

    std::vector<JsonNode> RecordMatch(int seed) {
        Random::Seed(seed);
        OfflineMatch match(RecipeForSeed(seed));
        std::vector<JsonNode> texts;
        match.Bus().AppendToListenerCallbacks(
            [&texts](int, const std::string& text) { texts.push_back(*JsonNode::Parse(text)); });
        match.PlayToEnd(engine_);
        // The first command went out before anybody could listen.
        texts.insert(texts.begin(), *JsonNode::Parse(match.Host().commandManager.History().front()->ToString()));
        return texts;
    }

    void Run(std::string_view input) override {
        const JsonNode script = JsonNode::Parse(input).ValueOr({});
        const int seat = std::clamp(script["seat"].AsInt(), 0, fuzzedSeatCount - 1);
        Random::Seed(1);
        std::vector<std::string> sent;
        OfflineMessageBus bus;
        bus.AppendToListenerCallbacks([&sent](int, const std::string& text) { sent.push_back(text); });
        const auto line = std::make_shared<OfflineMessageTransferer>(bus);
        const SingleAgentGameplayController agent(script_, config_, fuzzedSeatCount, seat, line, nullptr);
        GameModel& model = agent.GetGame();
        GameModel::Instance() = &model;
        const auto timer = std::make_shared<HostTimer>();
        GiveAgentPorts(model, {timer, std::make_shared<ScriptedAnswers>()});

        const auto runQueue = [&] {
            while (model.commandManager.HasQueuedCommands() && model.commandManager.CanExecuteNextCommand())
                model.commandManager.HandleCommands();
        };
        for (const JsonNode& text : script["texts"].Items()) {
            EnterAPhaseThatAllows(model, text);
            line->OnTransfererRecieveMatchState(0, text.Dump(), 0);
            runQueue();
        }
        // What the texts did to the model shows when the match goes on.
        for (int round = 0; round < 4; ++round) {
            for (const std::string& text : std::exchange(sent, {})) line->OnTransfererRecieveMatchState(0, text, seat);
            engine_.Step(100);
            RunLoggingFailure([&] { timer->RunWhatIsDue(); });
            runQueue();
        }
    }

    Engine engine_;
    MatchScript script_ = MakeClassicScript();
    GameConfig config_;
};

const FuzzRegistration commands("classic_commands", MakeFuzzTarget<CommandFuzz>);

}  // namespace
}  // namespace dezaz::classic
