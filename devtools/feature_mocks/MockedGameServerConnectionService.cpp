/*
 * Turns each call on the match's connection into a line in the log. None of the methods is a
 * coroutine, so the line is written during the call, whether or not the task is awaited.
 */
#include "devtools/feature_mocks/MockedGameServerConnectionService.h"

#include "engine/base/Log.h"
#include "engine/reflect/Json.h"

namespace dezaz::devtools {
namespace {

void LogMockedCall(std::string_view text) {
    Log::Info("MockedGameServerConnectionService: {}", text);
}

}  // namespace

Task<> MockedGameServerConnectionService::Send(match::Message request) {
    JsonNode body = WriteRecord(request.Type(), request.Record());
    // The token must be masked before the body is dumped into the log. The test keeps messages
    // without a token from gaining the key.
    if (!body["authToken"].IsNull()) body.Set("authToken", "***");
    LogMockedCall(Format("Sending request: {} ({})", body.Dump(), request.Type().Name()));
    return {};
}

Task<> MockedGameServerConnectionService::ConnectAsync() {
    Connect();
    return {};
}

void MockedGameServerConnectionService::Connect() {
    LogMockedCall("Connecting");
}

void MockedGameServerConnectionService::SetMatchId(std::string_view matchId) {
    LogMockedCall(Format("SetMatchId: {}", matchId));
}

Task<> MockedGameServerConnectionService::DisconnectAsync() {
    LogMockedCall("DisconnectAsync");
    return {};
}

void MockedGameServerConnectionService::Dispose() {
    LogMockedCall("Disposing");
}

}  // namespace dezaz::devtools
