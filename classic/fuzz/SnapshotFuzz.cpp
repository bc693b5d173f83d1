/*
 * Gives changed snapshots to a player who is rejoining, then makes that player the host and lets
 * the match go on for a while. Seeds plays a real match and keeps a snapshot from several moments
 * as a JSON pair of game data and backup. Run parses an input and hands it to Rejoin, which packs
 * the pair again and delivers it as a command. Since inputs are kept unpacked, a changed character
 * reaches the content of the match instead of just breaking the gzip.
 */
#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/commands/Payloads.h"
#include "classic/commands/catalogue/ClassicScript.h"
#include "classic/flow/Snapshot.h"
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

// The two texts of a snapshot, unpacked and in a list, for a returning player who then has to lead the match.
class SnapshotFuzz final : public FuzzTarget {
public:
    SnapshotFuzz() {
        DevicePlatform::Install(std::make_unique<RecordingDevice>());
        InstallOfflineMatchServices();
        // The same recipe as in Seeds, so the recorded snapshots fit the match that Rejoin builds.
        config_ = RecipeForSeed(1).Config();
    }

private:
    std::vector<std::string> Seeds() override {
        constexpr int textsApart = 130;
        Random::Seed(1);
        OfflineMatch match(RecipeForSeed(1));
        std::vector<std::string> seeds;
        // The first snapshot waits for more than 2 texts, the second for more than 132, the third
        // for more than 262, and each also for a moment when the match is idle.
        const auto isDue = [&] { return match.IsIdle() && match.TextsSent() > std::ssize(seeds) * textsApart + 2; };
        while (match.PlayUntil(engine_, isDue)) {
            const SendGameDataCommandData snapshot = TakeSnapshot(match.Host());
            const JsonNode texts = JsonNode::Array({*JsonNode::Parse(DecodeBase64AndDecompress(snapshot.gameData)),
                                                    *JsonNode::Parse(DecodeBase64AndDecompress(snapshot.backupData))});
            seeds.push_back(texts.Dump());
        }
        // Proves on the latest snapshot that Rejoin can succeed at all; otherwise each input might
        // be refused early and the target would test very little.
        Expect(Rejoin(*JsonNode::Parse(seeds.back())), "A sound snapshot was not restored");
        return seeds;
    }

    void Run(std::string_view input) override {
        // The result is ignored, because a changed snapshot may rightly be refused.
        if (const Result<JsonNode> texts = JsonNode::Parse(input)) Rejoin(*texts);
    }

    // Tells whether the player has caught up at the end. Bus, agent and timer are new for each
    // call and the random numbers start afresh, so an input does not depend on the one before.
    bool Rejoin(const JsonNode& texts) {
        Random::Seed(1);
        OfflineMessageBus bus;
        const auto line = std::make_shared<OfflineMessageTransferer>(bus);
        const SingleAgentGameplayController agent(script_, config_, 11, 0, line, nullptr);
        GameModel& model = agent.GetGame();
        const auto timer = std::make_shared<HostTimer>();
        GiveAgentPorts(model, {timer});
        // A host takes no snapshot in.
        model.offlineHostId = 1;
        model.StopExecutingCommandsUntilRejoinProcessGotComplete();

        // The order is that of the pair in Seeds: game data first, backup second.
        const Command<SendGameDataCommandData> snapshot(model,
                                                        {.gameData = CompressAndEncodeToBase64(texts[0].Dump()),
                                                         .rejoinedUserId = 0,
                                                         .backupData = CompressAndEncodeToBase64(texts[1].Dump())});
        std::vector<std::string> sent = {snapshot.ToString()};
        bus.AppendToListenerCallbacks([&sent](int, const std::string& text) { sent.push_back(text); });
        for (int round = 0; round < 6; ++round) {
            // The list is emptied before the texts are delivered, so what this copy sends in reply
            // waits for the next round.
            for (const std::string& text : std::exchange(sent, {})) line->OnTransfererRecieveMatchState(0, text, 0);
            while (model.commandManager.HasQueuedCommands() && model.commandManager.CanExecuteNextCommand())
                model.commandManager.HandleCommands();
            // The change of host comes after the snapshot has been delivered and its commands
            // handled, since a host would not take it in.
            if (round == 0) {
                model.offlineHostId = 0;
                RunLoggingFailure([&] { model.Strategy().HandleChangeHost(); });
            }
            engine_.Step(100);
            RunLoggingFailure([&] { timer->RunWhatIsDue(); });
        }
        return !model.Strategy().rejoinHandler.IsCatchingUp();
    }

    Engine engine_;
    MatchScript script_ = MakeClassicScript();
    GameConfig config_;
};

const FuzzRegistration snapshots("classic_snapshot", MakeFuzzTarget<SnapshotFuzz>);

}  // namespace
}  // namespace dezaz::classic
