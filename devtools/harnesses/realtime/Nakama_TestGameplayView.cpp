/*
 * Drives a realtime match by hand, sending random test messages and showing what this client is
 * doing. Two countdowns run in Update: one paces the repeated sending, the other refreshes the
 * label with this user's status. Keys and the reflected operations change the same switch and
 * interval.
 */
#include "devtools/console/Keys.h"
#include "devtools/harnesses/TestServices.h"
#include "engine/base/Random.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "realtime/client/Protocol.h"
#include "realtime/link/NakamaManager.h"
#include "realtime/link/NakamaMatchPresenceManager.h"

namespace dezaz::devtools {

// Sends random match states: C begins, V ends, and B sends one.
class Nakama_TestGameplayView final : public Component {
    REFLECTED(Nakama_TestGameplayView)

    void OnStart() override {
        statusUpdateTimeLeft_ = statusUpdateTimeSpan;
        matchStateSendTimeLeft_ = matchStateSendTimeSpan;
        // The service ends a match whose players never say so.
        TestServices::Connection().SendMessage_AsMatchState(realtime::opcode::sceneReady, {});
    }

    void Update() override {
        statusUpdateTimeLeft_ -= Time::Delta();
        matchStateSendTimeLeft_ -= Time::Delta();
        if (IsPressed(Key::C)) SetSending(true);
        if (IsPressed(Key::V)) SetSending(false);
        matchStateSendStatusText->SetText(shouldSendMatchState_ ? "Sending match status" : "NOT sending match status");
        // The countdown also runs while sending is off, so after a pause longer than the interval
        // the first message leaves in the very frame C is pressed.
        if (shouldSendMatchState_ && matchStateSendTimeLeft_ <= 0) {
            SendARandomMatchState();
            // Starts afresh instead of catching up: a frame of 2 seconds still sends one message,
            // not four.
            matchStateSendTimeLeft_ = matchStateSendTimeSpan;
        }
        if (statusUpdateTimeLeft_ <= 0) {
            // The status's number is the index here, so the names must keep the order of that
            // enum.
            constexpr const char* names[] = {"Nil", "NonHost", "Host", "Offline", "Empty", "Spectator"};
            agentTypeText->SetText(
                names[static_cast<int>(TestServices::Connection().Presences().GetThisUserAgentStatus())]);
            statusUpdateTimeLeft_ = statusUpdateTimeSpan;
        }
        // Independent of the switch, and it leaves the countdown alone.
        if (IsPressed(Key::B)) SendARandomMatchState();
    }

    void SetSending(bool isSending) { shouldSendMatchState_ = isSending; }
    // Counts from the next reset; the countdown already running keeps its old length.
    void OnTimeSetSliderValueChanged(float value) { matchStateSendTimeSpan = value; }

    void SendARandomMatchState() {
        const int opCode = Random::Range(30, 300);
        TestServices::Connection().SendMessage_AsMatchState(opCode, Format("Test state {}", Random::Range(2, 2000)));
    }

    Ref<Label> agentTypeText, matchStateSendStatusText;
    float statusUpdateTimeSpan = 3, matchStateSendTimeSpan = 0.5f;
    float statusUpdateTimeLeft_ = 0, matchStateSendTimeLeft_ = 0;
    bool shouldSendMatchState_ = false;
};

REFLECT(Nakama_TestGameplayView, agentTypeText, matchStateSendStatusText, statusUpdateTimeSpan, matchStateSendTimeSpan,
        Operation(SetSending), Operation(OnTimeSetSliderValueChanged), Operation(SendARandomMatchState))

}  // namespace dezaz::devtools
