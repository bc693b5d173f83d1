/*
 * Carries the chat of a match between the game and the realtime connection, or a relay when one is
 * given. Outgoing messages and history requests go to the relay if its sendMessageToServer is set,
 * and otherwise leave as match states. Incoming states are sorted by opcode, parsed, and passed to
 * listeners as events.
 */
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/NakamaManager.h"
#include "server/support/Utility.h"
#include "social/hub/inmatch_chat/ChatMessageText.h"

namespace dezaz::social {

namespace {

namespace opcode = realtime::opcode;

void SendChatState(int opCode, std::string text = {}) {
    // Without a connection in the locator the state is dropped silently.
    if (auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>())
        connection->SendMessage_AsMatchState(opCode, std::move(text));
}

}  // namespace

InMatchChatManager::InMatchChatManager(ChatRelay relay) : relay_(std::move(relay)) {
    auto* connection = foundation::ServiceLocator::TryFind<realtime::NakamaManager>();
    // With a relay the manager does not listen to the connection. The locator is asked just once
    // here, so the connection has to be registered before the manager is made.
    if (connection && !relay_.sendMessageToServer)
        connection->RegisterChatStateCallback(Bind(this, &InMatchChatManager::OnReceivedChatState));
}

void InMatchChatManager::SendChatMessage(const ChatMessage& message) const {
    if (relay_.sendMessageToServer) return Call(relay_.sendMessageToServer, message);
    SendChatState(opcode::chatSend, WriteChatMessage(message));
}

void InMatchChatManager::SendChatHistoryRequest(ChatMode mode) const {
    if (mode != ChatMode::AfterMatch && mode != ChatMode::Lobby) return;
    // The message callback is the sign of a relay here too, so a relay with a history callback
    // alone is not used.
    if (relay_.sendMessageToServer) return Call(relay_.sendHistoryRecToServer);
    SendChatState(mode == ChatMode::Lobby ? opcode::chatHistoryOfLobby : opcode::chatHistoryAfterMatch);
}

void InMatchChatManager::OnReceivedChatState(int opCode, const std::string& rawData) {
    if (opCode == opcode::chatHistory) return FormatChatHistory(rawData);
    if (opCode != opcode::chatMessage) return;
    const Result<ChatMessage> message = ReadChatMessage(rawData);
    message ? OnChatMessageReceived(*message) : Log::Warning("[ChatManager]: dropped an unreadable message");
}

void InMatchChatManager::OnChatMessageReceived(ChatMessage message) {
    // The message is taken by value, so replacing its stamp leaves the caller's copy as it was.
    message.timeSpan = server::Utility::GetDateTimeNow(message.timeSpan);
    MessageReceivedEvent.Emit(message);
}

// The service stores whatever a player sends, so one bad entry must not cost everybody the history.
void InMatchChatManager::FormatChatHistory(const std::string& rawData) {
    // An empty history arrives as "{}", which is no list. Swapping it for "[]" lets listeners hear
    // of an empty history instead of nothing.
    const auto texts = FromJsonText<std::vector<std::string>>(rawData == "{}" ? "[]" : rawData);
    if (!texts) return Log::Warning("[ChatManager]: dropped an unreadable history");
    std::vector<ChatMessage> messages;
    for (const std::string& text : *texts) {
        if (const Result<ChatMessage> message = ReadChatMessage(text)) messages.push_back(*message);
    }
    // Listeners are told even when no entry could be read; they then get an empty list.
    OnChatHistoryReceived(messages);
}

}  // namespace dezaz::social
