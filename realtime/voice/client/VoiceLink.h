#pragma once

#include <map>

#include "engine/async/Promise.h"
#include "engine/base/Signal.h"
#include "engine/json/JsonNode.h"
#include "engine/loop/MainThread.h"
#include "engine/net/websocket/WebSocketClient.h"

namespace dezaz::realtime {

enum class VoiceDisconnectCause { ByClient, Unreachable, Refused, Timeout, ByService };
std::string NameOf(VoiceDisconnectCause cause);

// How a request ended. Codes above zero are the service's own.
struct VoiceAnswer {
    static constexpr int timedOut = -1, disconnected = -2, withdrawn = -3;

    int code = 0;
    std::string message;

    explicit operator bool() const { return code == 0; }
};

struct VoiceMember {
    int actorNumber = 0;
    std::string userId;
};

// The connection to either voice service: one greeting, then at most one room at a time. Every request is answered,
// if only because the connection ended.
class VoiceLink final : public Object {
public:
    // Whether the actor number waits for its owner's return.
    enum class Seat { GiveUp, Keep };

    // While it is connecting or connected, this gives the outcome of that attempt.
    Task<VoiceAnswer> Connect(const std::string& url, JsonNode greeting);
    void Disconnect() { Drop(VoiceDisconnectCause::ByClient); }
    // Takes the place of the present room. For the room that is entered or being entered it gives that outcome.
    Task<VoiceAnswer> Join(const std::string& room, const std::string& token = {});
    // Sound ends at once; InRoom holds until the service has agreed.
    void Leave(Seat seat = Seat::GiveUp);
    void SendFrame(const std::string& frame);
    // To the room's lowest actor, who may be this client. The code is from 0 to 255.
    void SendEvent(int code, const std::string& data);

    bool IsConnected() const { return state_ >= State::Connected; }
    bool InRoom() const { return state_ >= State::InRoom; }
    int ActorNumber() const { return actorNumber_; }
    std::string RoomName() const { return InRoom() ? room_ : std::string(); }

    // A request that is not answered within this time ends the connection; 0 waits for ever.
    int patienceMilliseconds = 4500;

    Signal<> connected;
    Signal<VoiceDisconnectCause> disconnected;
    // Follows disconnected when a room was lost without the client's wish.
    Signal<> interrupted;
    Signal<> roomLeft;
    // Those who were there first enter too, as the room is joined.
    Signal<const VoiceMember&> memberEntered;
    Signal<const VoiceMember&> memberLeft;
    Signal<int, std::string_view> frameReceived;
    Signal<int /*actor*/, int /*code*/, const std::string&> eventReceived;

private:
    enum class State { Disconnected, Greeting, Connected, Joining, InRoom, Leaving };

    struct Request {
        Promise<VoiceAnswer> answer;
        OutsideWork work;
    };

    Task<VoiceAnswer> Ask(State waitingState, JsonNode request);
    Task<> GiveUpOn(Task<VoiceAnswer> answer);
    void Settle(VoiceAnswer answer);
    void OnMessage(const WebSocketMessage& message);
    void OnAccepted(const JsonNode& reply);
    void OnRefused(const JsonNode& reply);
    void Admit(const JsonNode& member);
    void ForgetRoom();
    void Drop(VoiceDisconnectCause cause);

    std::unique_ptr<WebSocketClient> socket_;
    State state_ = State::Disconnected;
    std::optional<Request> request_;
    int requestNumber_ = 0;
    std::string room_;
    int actorNumber_ = 0;
    std::map<int, VoiceMember> members_;
};

}  // namespace dezaz::realtime
