#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Ref.h"

namespace dezaz::realtime {

enum class DataFlow { Render, Capture, All };
enum class Role { Console, Multimedia, Communications };

struct PropertyKey {
    std::string formatId;
    int propertyId = 0;
};

// Hears of the system's sound devices. A client overrides the notices it cares for.
class IMMNotificationClient {
public:
    virtual ~IMMNotificationClient() = default;
    virtual void OnDeviceStateChanged(const std::string& /*deviceId*/, int /*newState*/) {}
    virtual void OnDeviceAdded(const std::string& /*deviceId*/) {}
    virtual void OnDeviceRemoved(const std::string& /*deviceId*/) {}
    virtual void OnDefaultDeviceChanged(DataFlow /*flow*/, Role /*role*/, const std::string& /*defaultDeviceId*/) {}
    virtual void OnPropertyValueChanged(const std::string& /*deviceId*/, const PropertyKey& /*key*/) {}
};

// Watches the output devices. The sound layer sends no notices, so this compares its list from time to time.
class MMDeviceEnumerator final : public Object {
public:
    static constexpr double secondsBetweenLooks = 2;

    // Fails when the client plays through no sound device.
    explicit MMDeviceEnumerator(Ref<IMMNotificationClient> client);
    // Stands in for the system's list, whose first device is the default. An empty list ends that.
    static void Simulate(std::vector<std::string> devices);

private:
    Task<> Watch();
    void Report(const std::vector<std::string>& before, const std::vector<std::string>& now) const;

    Ref<IMMNotificationClient> client_;
};

}  // namespace dezaz::realtime
