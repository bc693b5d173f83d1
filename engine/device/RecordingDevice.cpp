/*
 * Plays the device for tests from plain fields. DataFolder creates its folder on first use, and
 * Restarted hands that folder and the prepared answers to a successor.
 */
#include "engine/device/RecordingDevice.h"

#include "engine/base/Error.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/loop/MainThread.h"

namespace dezaz {

RecordingDevice& RecordingDevice::Current() {
    auto* recording = dynamic_cast<RecordingDevice*>(&DevicePlatform::Current());
    Expect(recording != nullptr, "The device in use is not a recording one");
    return *recording;
}

std::unique_ptr<RecordingDevice> RecordingDevice::Restarted() {
    auto next = std::make_unique<RecordingDevice>();
    // Shared ownership keeps the files alive after the old device goes. Scheduled notifications
    // carry over as well, while the clipboard and the lists of other requests start empty.
    next->folder_ = folder_;
    next->description = description;
    next->timeZone = timeZone;
    next->advertisingId = advertisingId;
    next->deviceSecret = deviceSecret;
    next->reachable = reachable;
    next->microphoneGranted = microphoneGranted;
    next->permissionAnswer = permissionAnswer;
    next->notifications = notifications;
    return next;
}

const std::string& RecordingDevice::DataFolder() {
    if (!folder_) folder_ = std::make_shared<TemporaryFolder>();
    return folder_->Path();
}

void RecordingDevice::Request(Permission permission, std::function<void(PermissionAnswer)> onAnswer) {
    permissionRequests.push_back(permission);
    MainThread::Post([this, onAnswer = std::move(onAnswer)] {
        // permissionAnswer is read when the task runs, so a test may still change it after the
        // request.
        microphoneGranted = permissionAnswer == PermissionAnswer::Granted;
        if (onAnswer) onAnswer(permissionAnswer);
    });
}

}  // namespace dezaz
