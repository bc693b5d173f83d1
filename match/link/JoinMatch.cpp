/*
 * Reads the stored match and client ids, notes both in the flow log, hands them to the client and
 * sends the join request. When the link is down or the sending fails, the player goes back to the
 * menu instead.
 */
#include "match/link/JoinMatch.h"

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/crypto/SecureRandom.h"
#include "match/link/FlowLogger.h"
#include "match/link/GameServerClient.h"
#include "match/panels/result/MetaNavigator.h"

namespace dezaz::match {
namespace {

// Zero for an id that cannot be read; the server then decides.
std::string ReadStoredId(const std::string& text, FlowStep step, std::string_view name, std::string_view label) {
    const std::optional<std::string> id = ParseGuid(text);
    // Three outcomes: a readable id, a blank text, or a text that is no GUID. Only the first logs
    // the parsed id, the others log the text as it was stored.
    const char* pattern = id              ? "[Success] {} is assigned. {}: {}"
                          : IsBlank(text) ? "[Failed] {} is null or whitespace. {}: {}"
                                          : "[Failed] cant parse {} to guid. {}: {}";
    FlowLog().AddLogToState(step, Format(pattern, name, label, id.value_or(text)));
    return id.value_or(zeroGuid);
}

}  // namespace

void JoinMatch(GameServerClient& client) {
    const std::string& storedMatch = data::Field<data::ZuraMatchId>().value;
    const std::string& storedClient = data::Field<data::ClientGuid>().value;
    const JoinToRoomRequest request{
        .matchId = ReadStoredId(storedMatch, FlowStep::ZuraMatchId, "zura match id", "zura Match Id"),
        .jointClient = ReadStoredId(storedClient, FlowStep::ClientId, "client id", "client Id"),
        .VoiceChatId = NewUuid()};
    // Comes after both reads, so that the flow log already tells which id was missing, and before
    // the client's ids are touched.
    Expect(!IsBlank(storedMatch) && !IsBlank(storedClient), "Zura Match Id cannot be empty.");

    const bool areReadable = request.matchId != zeroGuid && request.jointClient != zeroGuid;
    // Unreadable ids do not replace a complete pair. With a stored match of "abc", a client that
    // has both ids keeps them, while one whose matchId is still zero takes what was read, zero
    // included. The request carries the zero either way.
    if (areReadable || client.matchId == zeroGuid || client.clientToken == zeroGuid) {
        client.matchId = request.matchId;
        client.clientToken = request.jointClient;
    }
    if (client.IsConnected() && RunLoggingFailure([&] { client.SendDataToServer(Message::Bare(request)); })) return;
    Log::Info("game server socket is not connected and can not send message to server, so we change scene to meta");
    MetaNavigator::NavigateToMeta();
}

}  // namespace dezaz::match
