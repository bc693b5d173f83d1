#pragma once

#include "classic/agents/AIPortController.h"
#include "classic/session/MultipleAgentGameplayController.h"
#include "classic/xp/GameActionProcessor.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/RoomPlayerInfo.h"

namespace dezaz::classic {

// An agent with a connection of his own, who sits in a live match as a client would: he joins, plays, leads when he is
// made the host, and leaves. He has no voice, and many can share a process.
class OnlineAgent final : public Object {
public:
    struct Order {
        std::string uuid;
        std::string matchId;
        // What he tells a friendly lobby about himself, when the match is one.
        std::optional<realtime::RoomPlayerInfo> lobbyRecord;
        // The match is running, and he returns to it or watches.
        bool isLate = false;
        AgentOptions options;
    };

    OnlineAgent(realtime::NakamaClientSettings service, Order order);

    // Once a frame.
    void Step();
    // The match is over for him, in whatever way.
    bool IsDone() const { return isDone_; }
    // Null until he has his seat.
    GameModel* Model() const { return copy_ ? &copy_->GetGame() : nullptr; }
    const HostTimer& Timer() const { return *order_.options.timer; }
    realtime::NakamaManager& Connection() const { return *connection_; }

private:
    void OnJoined(bool success);
    void OnSignal(int opCode);
    void TakeSeat(const std::vector<realtime::PlayerData>& players);
    void OnRoomData(const std::string& text);
    void ReportActs(const GameModel& model, const Outcomes& outcomes);
    bool IsLettingScreensCatchUp();

    Order order_;
    std::shared_ptr<realtime::NakamaManager> connection_;
    std::optional<SingleAgentGameplayController> copy_;
    std::optional<double> pauseEnd_;
    std::optional<double> leavingTime_;
    bool isDone_ = false;
};

// What agents look up in a process that has no application around them.
void InstallOnlineAgentServices();

}  // namespace dezaz::classic
