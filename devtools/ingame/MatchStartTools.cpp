/*
 * Registers operations that start or rejoin a match with sample rosters, change a player's name or
 * avatar, and show who is speaking or asking for a challenge. The start operations and the profile
 * changes share one AvatarChangerTool taken from the scene, so a change made by one shows up in a
 * later plain start. The speaking operations keep no state and build each message from their
 * arguments.
 */
#include "devtools/ingame/DevTools.h"
#include "devtools/ingame/SampleRosters.h"
#include "match/bootstrap/GameplayTestMode.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/link/contract/PhaseResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;

// Keeps the two starts, so that a changed name or avatar stays for the next one.
class AvatarChangerTool {
public:
    explicit AvatarChangerTool(MatchScene&) {}

    void StartGame(Envelope envelope) const { Start(Message::Of(envelope, plainStart_)); }
    void RejoinStartGameWithMaster() const { Start(Message::CatchUp(gameMasterStart_)); }

    void StartGameWithMaster(int gameMaster, bool amIGameMaster) {
        // With 5 and false the own player is 4, the one just before the game master. With true the
        // own player is the game master, and the number must then equal gameMasterId.
        const int me = amIGameMaster ? gameMaster : gameMaster - 1;
        Expect(!amIGameMaster || me == gameMasterId, "The game master is always {}", gameMasterId);
        Expect(me >= 0 && me <= gameMasterId, "There is no player {}", me);
        // Stored before sending, so that a later rejoin with master returns to the same seat.
        gameMasterStart_.playerLogicalId = me;
        Start(Message::Live(gameMasterStart_));
    }

    void SetAvatar(int playerId, int avatarId) { Replace(playerId, ProfileOf(playerId).name, ToText(avatarId)); }
    void ChangePlayerName(int playerId, std::string name) { Replace(playerId, name, ProfileOf(playerId).avatarId); }

private:
    static void Start(const Message& start) {
        // Marked before delivery, so that the mark is already set when presenters receive the
        // start.
        GameplayTestMode::MarkTestStart();
        Deliver(start);
    }

    Profile& ProfileOf(int playerId) {
        Expect(playerId >= 0 && playerId < std::ssize(plainStart_.profiles), "There is no player {}", playerId);
        return plainStart_.profiles[playerId];
    }

    // The strings come by value because the callers read them from the very profile that is
    // overwritten here. Only the plain start changes, and it is sent again at once, without
    // marking a test start; the start with a game master keeps its own profiles.
    void Replace(int playerId, std::string name, std::string avatarId) {
        ProfileOf(playerId) = {.playerId = playerId, .name = name, .avatarId = avatarId, .sId = 1};
        Live(plainStart_);
    }

    StartGameSuccessResponseModel plainStart_ = SampleStart();
    GameMasterModeStartGameSuccessResponseModel gameMasterStart_ = SampleGameMasterStart();
};

// In the two operations that ask only for the current player, the turn passes to the next of ten
// seats: 3 gives 4, and 9 wraps to 0. Turns here last the default 10 seconds.
void AddSpeakingTurnTools(DevOptionRegistry& options) {
    options.AddMain("Set blind day Player Speaking icon", {"current"},
                    [](int current) { Live(BlindDayPlayerSpeakingResponse{{}, Turn(current, (current + 1) % 10)}); });
    options.AddMain("Set normal day Player Speaking icon", {"current"},
                    [](int current) { Live(DayPlayerSpeakingResponse{{}, Turn(current, (current + 1) % 10)}); });
    options.AddMain("Set normal day Player Speaking icon with Next", {"current", "next"},
                    [](int current, int next) { Live(DayPlayerSpeakingResponse{{}, Turn(current, next)}); });
    options.Add("GameMasterSpeaking", {"gameMasterId"},
                [](int speaker) { Live(GameMasterChallengeSpeakingResponse{{}, Turn(speaker, (speaker - 1) % 12)}); });
    AddMessage<PlayerChallengeAvailabilityResponse, bool>(options, "ShowChallengeIfAvailable", "isChallengeAvailable");
    AddMessage<ChallengeAcceptResponse>(options, "Show Accepted Challenge Request", "current");
    AddMessage<ChallengeDemandResponse>(options, "Show Challenge Request icon", "current");
}

}  // namespace

void AddMatchStartTools(DevOptionRegistry& options, MatchScene& scene) {
    // The lambdas below hold this one object by reference; a copy in each would lose the changes
    // made through the others.
    auto& tool = scene.Get<AvatarChangerTool>();
    options.AddMain("Start Game", {}, [&tool] { tool.StartGame(Envelope::Live); });
    options.AddMain("Rejoin_Start Game", {}, [&tool] { tool.StartGame(Envelope::CatchUp); });
    options.AddMain(
        "Start Game with master", {"gameMasterId", "amIGameMaster"},
        [&tool](int gameMaster, bool amIGameMaster) { tool.StartGameWithMaster(gameMaster, amIGameMaster); });
    options.AddMain("Rejoin Start Game with master", {}, [&tool] { tool.RejoinStartGameWithMaster(); });
    options.Add("Set Avatar", {"playerId", "avatarId", "serverId"},
                [&tool](int playerId, int avatarId, int) { tool.SetAvatar(playerId, avatarId); });
    options.Add("Change Name", {"playerId", "playerName"},
                [&tool](int playerId, std::string name) { tool.ChangePlayerName(playerId, std::move(name)); });
    AddSpeakingTurnTools(options);
}

}  // namespace dezaz::devtools
