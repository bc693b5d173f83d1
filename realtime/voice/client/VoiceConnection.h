#pragma once

#include "engine/templates/Template.h"
#include "realtime/voice/audio/Recorder.h"
#include "realtime/voice/audio/Speaker.h"
#include "realtime/voice/client/VoiceLink.h"

namespace dezaz::realtime {

// Ties a link to the sound layer: the primary recorder's frames go out, and each other member of the room has a
// speaker below this object for as long as he stays. Both voice clients are built on it.
class VoiceConnection final : public Component {
public:
    VoiceConnection();

    VoiceLink& Link() { return link_; }
    Recorder* PrimaryRecorder() const { return primaryRecorder_.Get(); }
    void SetPrimaryRecorder(Recorder* recorder);
    std::vector<Speaker*> Speakers() const;

    Template speakerPrefab;
    Signal<Speaker*> speakerLinked;

private:
    void OnDestroyed() override { link_.Disconnect(); }

    void LinkSpeaker(const VoiceMember& member);
    void RemoveSpeaker(int actorNumber);

    VoiceLink link_;
    Ref<Recorder> primaryRecorder_;
    std::map<int, Ref<Speaker>> speakers_;
    std::shared_ptr<EchoReference> echoReference_ = std::make_shared<EchoReference>();
};

}  // namespace dezaz::realtime
