/*
 * Adds developer options that show board events in a running match without waiting for a server to
 * send them. Most options build a response from the typed values and hand it to Live, while one
 * hands a sample to Rejoin. AddBoardTools is the way in and adds the groups for reactions,
 * challenges and chat. Some options hold references to the scene or its sticker tool, so these
 * must live as long as the options can be used.
 */
#include "devtools/ingame/DevTools.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "match/board/actions/PingingIndicatorPresenter.h"
#include "match/board/reactions/ChallengePresenters.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/ChallengeResponses.h"
#include "match/link/contract/ChatMessages.h"
#include "match/link/contract/PhaseResponses.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/link/contract/VoteResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;

// Sends the animated stickers one after the other.
class PlayerStickerReactionTool final : public Object {
public:
    explicit PlayerStickerReactionTool(MatchScene&) {}

    Task<> AutoTestStickers(int senderId, int startId, int endId, float interval) {
        // Each start takes a new number, and a loop goes on only while its own number is the
        // newest. If run 1 is waiting when run 2 starts, run 1 sees the 2 on waking and ends, so
        // two runs never take turns sending.
        const int run = ++newestRun_;
        // Both ends are included, so 3 to 5 sends spine_3, spine_4 and spine_5, and a start above
        // the end sends nothing. The 64-bit counter can step past the largest int, so the loop
        // also ends if endId is that number.
        for (std::int64_t id = startId; id <= endId && run == newestRun_; ++id) {
            const std::string stickerId = Format("spine_{0}", id);
            Log::Info("[Sticker AutoTest] Playing Sticker: {}", stickerId);
            Live(PlayerStickerResponse{{}, senderId, stickerId});
            co_await Seconds(interval);
        }
    }
    // Makes the current number out of date. The loop notices after its present wait, so no further
    // sticker is sent.
    void StopAutoTest() { ++newestRun_; }

private:
    int newestRun_ = 0;
};

// Serves both as an option and as the ping presenter's hook, which is why it returns a bool. It
// always reports the ping as simulated.
bool TrySimulateServerPing(int sender, int receiver, PingType type) {
    Live(PlayerPingResponse{{}, sender, receiver, type});
    return true;
}

void AddReactionTools(DevOptionRegistry& options, PlayerStickerReactionTool& stickers) {
    options.Add("PlayerStickerReaction", {"senderId", "stickerId"},
                [](int sender, std::string sticker) { Live(PlayerStickerResponse{{}, sender, sticker}); });
    options.Add("AutoTestStickers", {"senderId", "startId", "endId", "interval"},
                [&stickers](int sender, int first, int last, float interval) {
                    stickers.AutoTestStickers(sender, first, last, interval);
                });
    options.Add("StopAutoTest", {}, [&stickers] { stickers.StopAutoTest(); });
    AddMessage<PlayerLikeResponse>(options, "Show Other Like", "playerId");
    AddMessage<PlayerDislikeResponse>(options, "Show Other Dislike", "playerId");
    options.Add("Indicate Ping", {"senderLogicalID", "receiverLogicalID", "pingType"}, TrySimulateServerPing);
    options.Add("SendEmote", {"senderId", "receiverId", "emoteName"}, [](int sender, int receiver, std::string emote) {
        Live(PlayerEmoteResponse{.PlayerId = sender, .EmoteName = emote, .ReceiverId = receiver});
    });
    options.Add("Rejoin_SendEmote", {}, [] {
        // The number 0 comes twice, first with an egg and last with a cake, so the sample also
        // covers a repeated entry.
        Rejoin(
            PlayerEmoteResponse{.EmoteRecordData = {{0, "egg"}, {1, "bomb"}, {2, "egg"}, {3, "tomato"}, {0, "cake"}}});
    });
}

void AddChallengeTools(DevOptionRegistry& options, MatchScene& scene) {
    options.Add("ShowMyChallengeButton", {"currentSpeaker"}, [&scene](int speaker) {
        // The next seat is counted in a circle of ten, so speaker 9 is followed by 0.
        const DayPlayerSpeakingResponse turn{{}, Turn(speaker, (speaker + 1) % 10)};
        Live(turn);
        scene.Get<ChallengeRequestPresenter>().Present(turn);
    });
    options.Add("ShowChallengeRequested", {"requesterId"}, [&scene](int requester) {
        // Puts seat 3 in its speaking turn first, so that the demand arrives while somebody is
        // speaking.
        scene.Model().AddGameStateAttribute(DaySpeakingAttribute{3});
        Live(ChallengeDemandResponse{{}, requester});
    });
    AddMessage<ChallengeAcceptResponse>(options, "ShowChallengeAccepted", "requesterId");
}

// Builds a message from one fixed sample sender. Only the text, the age in minutes, the player id
// and the role differ from call to call.
ChatMessage SampleChatMessage(std::string text, int minutesAgo, int playerId, RoleType role) {
    return {std::move(text), {TimeSpan::FromMinutes(minutesAgo)}, {"امیرحسین", "1", playerId, role}};
}

void AddChatTools(DevOptionRegistry& options) {
    options.AddMain("Show Chat", {}, [] {
        const ChatMessage message = SampleChatMessage("این یک برای تست عملکرد این بخش است", 0, 3, RoleType::Martyr);
        // The same message is given twice, so that the chat opens with more than a single entry.
        Live(JoinedChatResponse{{}, 3, "zcgbtllgdboxejczpdvntfzosnnvkvkcutljk", {{message, message}}});
    });
    options.AddMain(
        "Add Message Chat", {"content", "playerId", "roleType"}, [](std::string text, int playerId, std::string role) {
            // The message is always dated three minutes back, and the typed role name is turned
            // into a RoleType here.
            Live(SendMessageResponse{{}, SampleChatMessage(text, 3, playerId, GetRoleTypeFromString(role))});
        });
}

}  // namespace

void AddBoardTools(DevOptionRegistry& options, MatchScene& scene) {
    // Works out the next speaker in a circle of twelve, so 11 is followed by 0. The option below
    // has the same name but takes the next speaker as a second value, for orders that do not
    // follow the seats.
    options.Add("Set Player In Defend Speaking", {"playerId"},
                [](int speaker) { Live(DefenseSpeakingTurnResponse{{}, Turn(speaker, (speaker + 1) % 12)}); });
    options.Add("Set Player In Defend Speaking", {"playerId", "nextPlayer"},
                [](int speaker, int next) { Live(DefenseSpeakingTurnResponse{{}, Turn(speaker, next)}); });
    // The options keep a reference to this tool, so starting and stopping act on the same run
    // number.
    AddReactionTools(options, scene.Get<PlayerStickerReactionTool>());
    // Gives the presenter the same function as the "Indicate Ping" option, so a ping made on the
    // board can be answered without a server.
    scene.Get<PingingIndicatorPresenter>().trySimulateServerResponse = TrySimulateServerPing;
    AddChallengeTools(options, scene);
    AddChatTools(options);
}

}  // namespace dezaz::devtools
