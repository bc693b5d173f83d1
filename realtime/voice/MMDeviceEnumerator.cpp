/*
 * Keeps an eye on the output devices by comparing lists of names taken at least two seconds apart.
 * A global list, when it is filled, takes the place of the system's; otherwise the system is asked
 * on another thread while the coroutine waits. The differences go to the client: added devices
 * first, then removed ones, then a new default.
 */
#include "realtime/voice/MMDeviceEnumerator.h"

#include <algorithm>
#include <future>

#include "engine/audio/AudioOutput.h"
#include "engine/base/Global.h"

namespace dezaz::realtime {
namespace {

using DeviceNames = std::vector<std::string>;

struct SimulatedOutputDevices {
    DeviceNames names;
};

// Asking the system can take longer than a frame.
Task<DeviceNames> ListOutputDevices() {
    if (DeviceNames simulated = Global<SimulatedOutputDevices>().names; !simulated.empty()) co_return simulated;
    auto listing = std::async(std::launch::async, &AudioOutput::ListDevices);
    // A wait of zero seconds only asks whether the thread is done, so the frame is not held up.
    co_await Until([&] { return listing.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    co_return listing.get();
}

}  // namespace

MMDeviceEnumerator::MMDeviceEnumerator(Ref<IMMNotificationClient> client) : client_(client) {
    Expect(AudioOutput::Get().Route() == AudioRoute::Speakers || !Global<SimulatedOutputDevices>().names.empty(),
           "there is no device enumerator");
    Watch();
}

void MMDeviceEnumerator::Simulate(std::vector<std::string> devices) {
    Global<SimulatedOutputDevices>().names = std::move(devices);
}

Task<> MMDeviceEnumerator::Watch() {
    // The first list is only the base to compare with: devices already there are not announced.
    DeviceNames known = co_await ListOutputDevices();
    while (true) {
        co_await RealSeconds(secondsBetweenLooks);
        const DeviceNames present = co_await ListOutputDevices();
        Report(std::exchange(known, present), present);
    }
}

// From {A, B} to {B} the client hears that A is gone and that B is the default. An empty list
// names no default.
void MMDeviceEnumerator::Report(const DeviceNames& before, const DeviceNames& now) const {
    for (const std::string& device : now) {
        if (std::count(before.begin(), before.end(), device) == 0) client_->OnDeviceAdded(device);
    }
    for (const std::string& device : before) {
        if (std::count(now.begin(), now.end(), device) == 0) client_->OnDeviceRemoved(device);
    }
    if (!now.empty() && (before.empty() || now.front() != before.front())) {
        client_->OnDefaultDeviceChanged(DataFlow::Render, Role::Multimedia, now.front());
    }
}

}  // namespace dezaz::realtime
