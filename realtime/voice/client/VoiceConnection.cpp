/*
 * Turns the link's signals into speakers: a member who enters gets one, his frames reach it by
 * actor number, and it is destroyed when he or the whole room goes. The recorder and the speakers
 * share one EchoReference, so that what is played here can be set against what is recorded.
 */
#include "realtime/voice/client/VoiceConnection.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::realtime {

REFLECT(VoiceConnection, Base(Component), Optional(speakerPrefab))

VoiceConnection::VoiceConnection() {
    link_.memberEntered.Connect(this, &VoiceConnection::LinkSpeaker);
    link_.memberLeft.Connect(this, [this](const VoiceMember& member) { RemoveSpeaker(member.actorNumber); });
    // RemoveSpeaker takes the entry out even if its speaker is already gone, so this loop comes to
    // an end.
    link_.roomLeft.Connect(this, [this] {
        while (!speakers_.empty()) RemoveSpeaker(speakers_.begin()->first);
    });
    link_.frameReceived.Connect(this, [this](int actorNumber, std::string_view packet) {
        const auto found = speakers_.find(actorNumber);
        if (found != speakers_.end() && found->second) found->second->Receive(packet);
    });
}

void VoiceConnection::SetPrimaryRecorder(Recorder* recorder) {
    // Without this the former recorder's frames would still be sent beside the new one's.
    if (primaryRecorder_) primaryRecorder_->frameEncoded.Disconnect(&link_);
    primaryRecorder_ = recorder;
    if (!recorder) return;
    recorder->echoReference = echoReference_;
    recorder->frameEncoded.Connect(&link_, &VoiceLink::SendFrame);
}

std::vector<Speaker*> VoiceConnection::Speakers() const {
    std::vector<Speaker*> live;
    for (const auto& [actorNumber, speaker] : speakers_) {
        if (speaker) live.push_back(speaker.Get());
    }
    return live;
}

void VoiceConnection::LinkSpeaker(const VoiceMember& member) {
    Speaker* speaker = Instantiate<Speaker>(speakerPrefab, this);
    speaker->Link(member.userId, echoReference_);
    // Stored before the signal, because listeners reach the new speaker through Speakers().
    speakers_[member.actorNumber] = speaker;
    speakerLinked.Emit(speaker);
}

void VoiceConnection::RemoveSpeaker(int actorNumber) {
    const auto entry = speakers_.extract(actorNumber);
    if (!entry || !entry.mapped()) return;
    entry.mapped()->StopPlayback();
    entry.mapped()->GetObject().Destroy();
}

}  // namespace dezaz::realtime
