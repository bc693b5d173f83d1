/*
 * Opens the link of the VoiceConnection on its object with a user id, then joins a room over it.
 * SetServer only stores the url, so it has to come before Connect and does not move a connection
 * that is already open.
 */
#include "realtime/voice/client/ConnectAndJoin.h"

#include "engine/base/Global.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "realtime/voice/client/VoiceProtocol.h"

namespace dezaz::realtime {

REFLECT(ConnectAndJoin, Base(Component))

void ConnectAndJoin::OnCreated() {
    Link().interrupted.Connect([] { Call(Global<VoiceTimeoutNotice>().callback); });
}

void ConnectAndJoin::SetServer(const std::string& address, int port) {
    const std::string host = Trim(address);
    const char* scheme = host == "127.0.0.1" || host == "localhost" ? "ws://" : "wss://";
    url_ = Format("{}{}:{}", Contains(host, "://") ? "" : scheme, host, port);
}

Task<VoiceAnswer> ConnectAndJoin::Connect(const std::string& userId) {
    if (!Link().IsConnected()) userId_ = userId;
    return Link().Connect(url_, {{"op", voice_protocol::connect}, {"user", userId}});
}

// The strings are taken by value, because the coroutine still needs roomName after it has waited
// for the greeting.
Task<VoiceAnswer> ConnectAndJoin::JoinOrCreateRoom(std::string userId, std::string roomName) {
    const VoiceAnswer greeted = co_await Connect(userId);
    if (!greeted) co_return greeted;
    co_return co_await Link().Join(roomName);
}

VoiceLink& ConnectAndJoin::Link() const {
    return GetObject().EnsureComponent<VoiceConnection>().Link();
}

}  // namespace dezaz::realtime
