/*
 * Feeds a voice connection the frames of a fuzz input as a server would send them. Run connects to
 * a scripted server that accepts every request, joins a room where actor 1 already is, and sends
 * the input piece by piece, followed by an end marker. It then waits for the marker, lets the
 * engine take one more step and closes both sides, so that the next run can connect anew.
 */
#include <cmath>

#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/fuzz/FuzzTarget.h"
#include "engine/fuzz/ScriptedSocketServer.h"
#include "realtime/voice/client/VoiceConnection.h"

namespace dezaz::realtime {
namespace {

constexpr std::string_view voiceFrameSeparator = "|||";

// Answers under the request's own id, and with actor 1 as the member each time. Text that is not
// JSON counts as an empty request.
std::string AcceptEveryVoiceRequest(const std::string& text) {
    const JsonNode request = JsonNode::Parse(text).ValueOr({});
    const JsonNode member{{"actor", 1}, {"user", "sara"}};
    return JsonNode{{"id", request["id"]}, {"op", "accepted"}, {"members", JsonNode::Array({member})}}.Dump();
}

// What a client hears once it is in a room with actor 1. A frame that is JSON travels as text, any other as sound.
class VoiceFuzz final : public FuzzTarget {
public:
    VoiceFuzz() {
        DevicePlatform::Install(std::make_unique<RecordingDevice>());
        connection_.speakerPrefab = Template::Find("VoiceSpeaker");
        connection_.Link().frameReceived.Connect(
            [this](int actor, std::string_view) { hasArrived_ |= actor == 0xFFFF; });
    }

private:
    std::vector<std::string> Seeds() override {
        AudioSamples tone(voiceFrameSamples);
        for (int index = 0; index < voiceFrameSamples; ++index) tone[index] = 9000 * std::sin(index * 0.1);
        // The length is given because a plain literal would end at its leading zero byte.
        const std::string sound = std::string("\0\1", 2) + VoiceEncoder().Encode(tone);
        // The same sound comes before and after another member enters, and once more after actor 1
        // has left.
        const std::vector<std::string> frames{sound, R"({"op":"entered","actor":2,"user":"ali"})", sound,
                                              R"({"op":"exited","actor":1})", sound};
        return {sound, Join(frames, voiceFrameSeparator)};
    }

    void Run(std::string_view input) override {
        VoiceLink& link = connection_.Link();
        link.Connect(Format("ws://127.0.0.1:{}", server_.Port()), {{"op", "connect"}});
        Expect(engine_.RunUntil([&] { return link.IsConnected(); }, 20), "No connection came about");
        link.Join("room");
        Expect(engine_.RunUntil([&] { return !connection_.Speakers().empty(); }, 20), "The room was not entered");

        for (const std::string& frame : Split(input, voiceFrameSeparator))
            server_.Say(frame, JsonNode::Parse(frame) ? WebSocketPayload::Text : WebSocketPayload::Binary);
        // Its arrival shows that all before it has been taken, so that it can be played before the room ends.
        server_.Say(std::string("\xFF\xFF end"), WebSocketPayload::Binary);
        hasArrived_ = false;
        const OutsideWork work;
        // The result is not checked, since an input may cost the connection; the wait then ends
        // without the marker.
        engine_.RunUntil([&] { return hasArrived_ || !link.IsConnected(); }, 20);
        engine_.Step(0.1f);
        server_.Close(engine_);
        link.Disconnect();
    }

    // Declared first, so it is made before the server and outlives it.
    Engine engine_;
    ScriptedSocketServer server_{AcceptEveryVoiceRequest};
    VoiceConnection& connection_ = SceneObject::Create("voice").AddComponent<VoiceConnection>();
    bool hasArrived_ = false;
};

const FuzzRegistration voiceFrames("voice_frames", MakeFuzzTarget<VoiceFuzz>);

}  // namespace
}  // namespace dezaz::realtime
