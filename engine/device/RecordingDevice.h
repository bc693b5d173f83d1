#pragma once

#include <memory>
#include <vector>

#include "engine/device/DevicePlatform.h"

namespace dezaz {

class TemporaryFolder;

// The device of tests and tools: it touches nothing outside a temporary folder, answers what its fields say and keeps
// what it was asked to do. A link arrives through `links.activated.Emit(link)`.
class RecordingDevice final : public DevicePlatform {
public:
    struct SharedText {
        std::string text;
        std::string title;
    };

    // Fails when the real forms are installed.
    static RecordingDevice& Current();

    // The same device, with its folder and its answers, to install into the next Engine. EngineTest::RestartEngine
    // does.
    std::unique_ptr<RecordingDevice> Restarted();

    const std::string& DataFolder() override;
    std::string DeviceSecret() override { return deviceSecret; }
    void SetText(const std::string& text) override { clipboardText = text; }
    std::string GetText() override { return clipboardText; }
    void ShareText(const std::string& text, const std::string& title) override { shared.push_back({text, title}); }
    void OpenUrl(const std::string& url) override { openedUrls.push_back(url); }
    void StartIntent(const Intent& intent) override { intents.push_back(intent); }
    bool IsGranted(Permission) override { return microphoneGranted; }
    void Request(Permission permission, std::function<void(PermissionAnswer)> onAnswer) override;
    void Schedule(const LocalNotification& notification) override { notifications.push_back(notification); }
    void CancelAll() override { notifications.clear(); }
    DeviceDescription Describe() override { return description; }
    TimeZone CurrentTimeZone() override { return timeZone; }
    std::optional<std::string> FetchAdvertisingId() override { return advertisingId; }
    bool IsReachable() override { return reachable; }

    DeviceDescription description{"Test Phone", "test-device", "Test OS 1", 4096, "test-device-id"};
    TimeZone timeZone{"Asia/Tehran", "(UTC+03:30) Tehran"};
    std::optional<std::string> advertisingId;
    std::string deviceSecret;
    bool reachable = true;
    bool microphoneGranted = true;
    PermissionAnswer permissionAnswer = PermissionAnswer::Granted;

    std::string clipboardText;
    std::vector<SharedText> shared;
    std::vector<std::string> openedUrls;
    std::vector<Intent> intents;
    std::vector<Permission> permissionRequests;
    std::vector<LocalNotification> notifications;

private:
    std::shared_ptr<TemporaryFolder> folder_;
};

}  // namespace dezaz
