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

// The two texts of a snapshot, unpacked and with a line break between them, for a returning player who then has to
// lead the match.
class SnapshotFuzz final : public FuzzTarget {
public:
    SnapshotFuzz() {
        DevicePlatform::Install(std::make_unique<RecordingDevice>());
        InstallOfflineMatchServices();
        config_ = RecipeForSeed(1).Config();
    }

private:
    std::vector<std::string> Seeds() override {
        constexpr int textsApart = 130;
        Random::Seed(1);
        OfflineMatch match(RecipeForSeed(1));
        std::vector<std::string> seeds;
        const auto isDue = [&] { return match.IsIdle() && match.TextsSent() > std::ssize(seeds) * textsApart + 2; };
        while (match.PlayUntil(engine_, isDue)) {
            const SendGameDataCommandData snapshot = TakeSnapshot(match.Host());
            seeds.push_back(DecodeBase64AndDecompress(snapshot.gameData) + '\n' +
                            DecodeBase64AndDecompress(snapshot.backupData));
        }
        return seeds;
    }

    void Run(std::string_view input) override {
        const size_t gap = std::min(input.find('\n'), input.size());
        Random::Seed(1);
        OfflineMessageBus bus;
        const auto line = std::make_shared<OfflineMessageTransferer>(bus);
        const SingleAgentGameplayController agent(script_, config_, 11, 0, line, nullptr);
        GameModel& model = agent.GetGame();
        const auto timer = std::make_shared<HostTimer>();
        GiveAgentPorts(model, {timer});
        model.StopExecutingCommandsUntilRejoinProcessGotComplete();

        const Command<SendGameDataCommandData> snapshot(model,
                                                        {.gameData = CompressAndEncodeToBase64(input.substr(0, gap)),
                                                         .rejoinedUserId = 0,
                                                         .backupData = CompressAndEncodeToBase64(input.substr(gap))});
        std::vector<std::string> sent = {snapshot.ToString()};
        bus.AppendToListenerCallbacks([&sent](int, const std::string& text) { sent.push_back(text); });
        for (int round = 0; round < 6; ++round) {
            for (const std::string& text : std::exchange(sent, {})) line->OnTransfererRecieveMatchState(0, text, 0);
            while (model.commandManager.HasQueuedCommands() && model.commandManager.CanExecuteNextCommand())
                model.commandManager.HandleCommands();
            engine_.Step(100);
            RunLoggingFailure([&] { timer->RunWhatIsDue(); });
        }
    }

    Engine engine_;
    MatchScript script_ = MakeClassicScript();
    GameConfig config_;
};

const FuzzRegistration snapshots("classic_snapshot", MakeFuzzTarget<SnapshotFuzz>);

}  // namespace
}  // namespace dezaz::classic
