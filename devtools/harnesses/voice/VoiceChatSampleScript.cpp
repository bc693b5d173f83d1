/*
 * Draws a small panel for trying out a voice chat and acts on its buttons while drawing. The texts
 * and numbers typed into it live in the component's fields, which are drawn and read back on each
 * pass. Connecting runs as a task beside the drawing, and its result shows up in the id on the
 * first line.
 */
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ImmediateGui.h"
#include "realtime/voice/VoiceChatUnityFactory.h"

namespace dezaz::realtime {
REFLECT_ENUM(VoiceChatType, Vivox, Photon)
}

namespace dezaz::devtools {

// A panel for the voice chat of a server-run match, on either service.
class VoiceChatSampleScript final : public ImmediateGui {
    REFLECTED(VoiceChatSampleScript)

    // A text that is no number leaves the value as it was.
    struct NumberField {
        int value;
        // Made from value, which must therefore be declared first. A field created with {1} starts
        // with the text "1".
        std::string text = ToText(value);
    };

    // The type is read only here, so changing voiceChatType later does not switch the service.
    void OnCreated() override { voiceChat_ = voiceChatUnityFactory->GetVoicesChatByType(voiceChatType); }

    void OnGui() override {
        DrawLabel("Current VoiceChat Id: " + currentId_);
        DrawNumberRow("User Id:", userId_);
        // The drawn field keeps nothing itself. Without storing the returned text, the next pass
        // would draw the old one again.
        roomId_ = DrawTextRow("Room Id:", roomId_);
        if (DrawButton("Initialize")) voiceChat_->Initialize();
        // The task is not awaited, as the panel has to go on drawing while the service joins.
        if (DrawButton("Connect")) Join();
        if (DrawButton("Enable Mic")) {
            Log::Info("try to enable current microphone");
            voiceChat_->EnableMicrophone();
        }
        if (DrawButton("Disable Mic")) {
            Log::Info("try to disable current microphone");
            voiceChat_->DisableMicrophone();
        }
        DrawNumberRow("Mute ID:", muteTargetId_);
        // Uses the last number that could be read, even if the field now shows something else.
        if (DrawButton("Mute Target Player")) voiceChat_->SetMutePlayerLocally(muteTargetId_.value);
        if (DrawButton("Disconnect")) {
            voiceChat_->Leave();
            // The label draws this copy and not the service's own id, so it has to be cleared by
            // hand.
            currentId_.clear();
        }
    }

    // Draws the caption and field in one row and returns the text as it now stands. Each BeginRow
    // needs its End, or what is drawn next would land in the same row.
    std::string DrawTextRow(const std::string& caption, const std::string& text) {
        BeginRow();
        DrawLabel(caption);
        const std::string typed = DrawTextField(text);
        End();
        return typed;
    }

    void DrawNumberRow(const std::string& caption, NumberField& field) {
        field.text = DrawTextRow(caption, field.text);
        // The text stays as typed, so that a number can be edited freely. If "12" is deleted to
        // type "7", the value remains 12 while the field is empty and becomes 7 afterwards.
        field.value = ParseInt(field.text).value_or(field.value);
    }

    Task<> Join() {
        const bool isJoined = co_await voiceChat_->Join(ToText(userId_.value), roomId_);
        // The id is taken from the service once the join has answered, so the label does not
        // change while it is pending.
        currentId_ = voiceChat_->Id();
        Log::Info("{}", currentId_);
        Log::Info("join result : {0}", isJoined ? "True" : "False");
    }

    Ref<realtime::VoiceChatUnityFactory> voiceChatUnityFactory;
    realtime::VoiceChatType voiceChatType = realtime::VoiceChatType::Photon;
    Ref<realtime::VoiceChat> voiceChat_;
    std::string currentId_, roomId_ = "test1";
    NumberField userId_{1}, muteTargetId_{0};
};

REFLECT(VoiceChatSampleScript, voiceChatUnityFactory, voiceChatType)

}  // namespace dezaz::devtools
