#pragma once

#include "classic/commands/Payloads.h"
#include "classic/flow/testing/RecordingFlow.h"
#include "classic/online/BaseMessageTransferer.h"
#include "classic/ports/testing/RecordingPorts.h"
#include "classic/session/IMatchChannel.h"
#include "classic/session/MultipleAgentGameplayController.h"

namespace dezaz::classic {

// A RecordingFlow, and for some kinds a command that does nothing but finish.
MatchScript RecordingScript();

// One player's copy of a live match, with the test in the place of the service and of all other players.
class LiveCopy {
public:
    struct Sent {
        int opCode;
        JsonNode json;
        Seats addressees;
    };

    struct Channel final : BaseMessageTransferer, IMatchChannel {
        MatchType GetMatchType() const override { return MatchType::Online; }
        void SendMessage(int opCode, const std::string& text, const Seats& to) override {
            sent.push_back({opCode, *JsonNode::Parse(text), to});
        }
        void SendMatchState(int opCode, const std::string& text) override { SendMessage(opCode, text, {}); }
        int GetHostId() const override { return hostId; }
        std::vector<realtime::PlayerData> GetInMatchUsersData() const override { return {}; }
        std::vector<realtime::UserSmallData> GetUsersData() const override { return {}; }

        int hostId = 0;
        std::vector<Sent> sent;
    };

    LiveCopy(const Roles& deck, int myId, const MatchScript& script = RecordingScript());

    static std::string Encipher(std::string_view text);
    void ReceiveText(std::string_view text, int sender);
    template <class Data>
    void Receive(Data data, int sender = 0) {
        ReceiveText(Command<Data>(model, flow.Stamp(std::move(data))).ToString(), sender);
    }
    // Runs commands until none waits or one holds the queue.
    void RunQueue();

    std::shared_ptr<Channel> channel = std::make_shared<Channel>();
    std::shared_ptr<RecordingPorts> ports = std::make_shared<RecordingPorts>();
    SingleAgentGameplayController agent;
    GameModel& model = agent.GetGame();
    OnlineGamePlayStrategy& strategy = model.Strategy();
    RecordingFlow& flow = static_cast<RecordingFlow&>(model.Flow());
};

}  // namespace dezaz::classic
