/*
 * Implements the device ports on a Linux desktop by joining the machine's facts, the helper
 * programs, the link pipe and the notification timer. Building the platform resolves the data
 * folder, claims it with a lock and then opens the pipe in it. Links and due notifications arrive
 * on threads of their own and are posted to the main thread before anything acts on them.
 */
#include "engine/device/linux/LinuxDevice.h"

#include <SDL_clipboard.h>
#include <fcntl.h>
#include <sys/file.h>

#include <cerrno>
#include <cstdlib>
#include <filesystem>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/crypto/Digest.h"
#include "engine/crypto/Encoding.h"
#include "engine/device/DevicePlatform.h"
#include "engine/device/linux/Desktop.h"
#include "engine/device/linux/LinkPipe.h"
#include "engine/device/linux/Machine.h"
#include "engine/device/linux/NotificationTimer.h"
#include "engine/loop/MainThread.h"

namespace dezaz {
namespace {

std::string ResolveDataFolder(const std::string& chosen) {
    // One folder should have one spelling, since its path goes into the device's identifier.
    // weakly_canonical also accepts a path that does not exist yet.
    if (!chosen.empty()) return std::filesystem::weakly_canonical(std::filesystem::absolute(chosen));
    // An empty variable counts as unset; otherwise the data would land in "/dezaz".
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/dezaz";
    const char* home = std::getenv("HOME");
    Expect(home && *home, "There is no home folder to keep the player's data in; name one with --data FOLDER");
    return std::string(home) + "/.local/share/dezaz";
}

// Two clients on one folder would overwrite each other's preferences.
FileHandle ClaimDataFolder(const std::string& folder) {
    std::error_code failure;
    // True only when the folder was created just now, so the permissions of an existing one are
    // left as they are.
    if (std::filesystem::create_directories(folder, failure)) {
        std::filesystem::permissions(folder, std::filesystem::perms::owner_all, failure);
    }
    FileHandle lock(folder + "/lock", O_RDWR | O_CREAT);
    Expect(static_cast<bool>(lock), "Cannot write to the data folder {}; name another with --data FOLDER", folder);
    // Only EWOULDBLOCK means that somebody holds the lock. Another failure, such as a file system
    // without locks, does not stop the client.
    const bool taken = flock(lock.Descriptor(), LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
    Expect(!taken, "Another client is using {}; give this one its own with --data FOLDER", folder);
    // The lock lasts as long as this descriptor stays open, so the caller has to keep the handle.
    return lock;
}

// The order of the members matters: folder_ is resolved before it is claimed, and lock_ comes
// before linkPipe_. A second client thus fails at the lock, before LinkPipe's constructor could
// unlink the pipe of the running one.
class LinuxPlatform final : public DevicePlatform {
public:
    explicit LinuxPlatform(const LinuxDeviceOptions& options)
        : folder_(ResolveDataFolder(options.dataFolder)),
          loopback_(options.loopbackIsNetwork ? Machine::Loopback::Counts : Machine::Loopback::Ignored),
          lock_(ClaimDataFolder(folder_)),
          linkPipe_(folder_, [](std::string link) {
              MainThread::Post([link = std::move(link)] { Device::Links().activated.Emit(link); });
          }) {
        links.startLink = options.startLink;
    }

    const std::string& DataFolder() override { return folder_; }
    std::string DeviceSecret() override { return Machine::Id(); }

    void SetText(const std::string& text) override {
        // Kept as well, because GetText falls back to it when SDL reports no clipboard text.
        clipboardText_ = text;
        if (SDL_SetClipboardText(text.c_str()) != 0)
            Log::Info("[Device] No display: the clipboard is this client's own.");
    }

    std::string GetText() override {
        if (!SDL_HasClipboardText()) return clipboardText_;
        // SDL allocates this text, and it must be released with SDL_free.
        const std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), SDL_free);
        return text.get();
    }

    // A desktop has no share sheet; the player pastes the text where he wants it.
    void ShareText(const std::string& text, const std::string& title) override {
        SetText(text);
        Desktop::ShowNotice(title, text);
    }

    void OpenUrl(const std::string& url) override { Desktop::Open(url); }
    void StartIntent(const Intent& intent) override { Desktop::Open(intent.link); }

    bool IsGranted(Permission) override { return true; }

    void Request(Permission, std::function<void(PermissionAnswer)> onAnswer) override {
        // Nothing needs asking here, yet the answer is still posted, to keep the port's promise
        // that it never comes inside the call.
        if (onAnswer) MainThread::Post([onAnswer = std::move(onAnswer)] { onAnswer(PermissionAnswer::Granted); });
    }

    void Schedule(const LocalNotification& notification) override { notifications_.Schedule(notification); }
    void CancelAll() override { notifications_.CancelAll(); }

    DeviceDescription Describe() override {
        DeviceDescription description = Machine::Describe();
        // The id is a guest's key to his account: each data folder is a device of its own, and the machine's id stays
        // unknown to the server.
        if (const std::string machine = Machine::Id(); !machine.empty()) {
            // The machine's id is the HMAC key and the folder's path the message, so the result is
            // stable until the folder moves. Without a machine id, the identifier keeps its
            // default.
            description.uniqueIdentifier = ToHex(HmacSha256(machine, folder_).substr(0, 16));
        }
        return description;
    }

    TimeZone CurrentTimeZone() override { return Machine::CurrentTimeZone(); }
    std::optional<std::string> FetchAdvertisingId() override { return std::nullopt; }
    bool IsReachable() override { return Machine::HasNetwork(loopback_); }

private:
    std::string folder_;
    Machine::Loopback loopback_;
    FileHandle lock_;
    LinkPipe linkPipe_;
    // The timer calls this on its own thread while holding its mutex; posting keeps that call
    // short and copies the notification.
    NotificationTimer notifications_{
        [](const LocalNotification& due) { MainThread::Post([due] { Desktop::ShowNotice(due.title, due.text); }); }};
    std::string clipboardText_;
};

}  // namespace

void InstallLinuxDevice(const LinuxDeviceOptions& options) {
    // The platform is built before Install is called, so a failed claim installs nothing.
    DevicePlatform::Install(std::make_unique<LinuxPlatform>(options));
}

bool SendLinkToRunningClient(const std::string& dataFolder, const std::string& link) {
    // Resolved just as the client does it, so that both arrive at the same pipe.
    return LinkPipe::Send(ResolveDataFolder(dataFolder), link);
}

}  // namespace dezaz
