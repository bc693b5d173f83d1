#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "realtime/voice/MMDeviceEnumerator.h"

namespace dezaz::realtime {

class AudioNotificationClient final : public Object, public IMMNotificationClient {
public:
    void OnDeviceAdded(const std::string& deviceId) override;
    void OnDefaultDeviceChanged(DataFlow flow, Role role, const std::string& defaultDeviceId) override;

    Signal<> OnOutputDeviceChanged;
};

// Moves the sound to the system's new default output, and closes a classic match's microphone when the application
// is paused. A client with a window has one for its whole life.
class AutoSwitchAudioOutput final : public Component {
private:
    void OnStart() override;
    void OnApplicationPause(bool paused) override;
    void OnAudioDeviceChanged();

    AudioNotificationClient notifications_;
    std::unique_ptr<MMDeviceEnumerator> enumerator_;
};

}  // namespace dezaz::realtime
