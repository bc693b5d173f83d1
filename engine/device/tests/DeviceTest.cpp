/*
 * Tests the device ports twice: through the recording device, and through the real Linux one in
 * temporary data folders. The Linux tests replace the installed device with Start and change
 * environment variables of the process. Results that come from other threads or programs are
 * awaited with RunUntil before they are compared.
 */
#include "engine/device/Device.h"

#include <sys/stat.h>

#include <atomic>
#include <cstdlib>

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"
#include "engine/device/TemporaryFolder.h"
#include "engine/device/linux/LinuxDevice.h"
#include "engine/device/linux/NotificationTimer.h"
#include "engine/loop/MainThread.h"
#include "engine/testing/EngineTest.h"

using namespace dezaz;

namespace {

using DeviceTest = EngineTest;

TEST_F(DeviceTest, ProtectedValuesOpenOnlyOnTheSameDevice) {
    Device::ProtectedStorage().SetString("token", "very-secret");
    const std::string folder = Device::DataFolder();
    for (const std::string& file : ListFiles(folder)) {
        struct stat status{};
        stat((folder + "/" + file).c_str(), &status);
        // The mask 077 selects the permission bits of the group and of others: mode 0600 passes,
        // 0644 leaves 044 and fails.
        EXPECT_EQ(status.st_mode & 077, 0u) << file;
        EXPECT_FALSE(Contains(*ReadFile(folder + "/" + file), "very-secret")) << file;
    }

    RestartEngine();
    EXPECT_EQ(Device::ProtectedStorage().GetString("token"), "very-secret");

    // The next device inherits both the folder and this new secret, so the same files are now
    // opened with the wrong secret.
    RecordingDevice::Current().deviceSecret = "another machine";
    RestartEngine();
    EXPECT_FALSE(Device::ProtectedStorage().HasKey("token"));
}

TEST_F(DeviceTest, APermissionIsAnsweredInALaterFrame) {
    // Starts as refused, so that the last check can pass only if the answer has changed it.
    RecordingDevice::Current().microphoneGranted = false;
    std::optional<PermissionAnswer> answer;
    Device::Permissions().Request(Permission::RecordAudio, [&](PermissionAnswer given) { answer = given; });
    EXPECT_FALSE(answer);
    Step();
    EXPECT_EQ(answer, PermissionAnswer::Granted);
    EXPECT_TRUE(Device::Permissions().IsGranted(Permission::RecordAudio));
}

class LinuxDeviceTest : public EngineTest {
protected:
    void Start(const std::string& name) {
        // The old engine goes first, and its device with it, so that the folder's lock is free
        // when the same name is started again.
        engine.reset();
        engine = std::make_unique<Engine>();
        InstallLinuxDevice({.dataFolder = Folder(name), .startLink = "dravok://first"});
    }
    std::string Folder(const std::string& name) const { return home.Path() + "/" + name; }

    TemporaryFolder home;
};

TEST_F(LinuxDeviceTest, EachDataFolderIsADeviceOfItsOwnForOneClientAtATime) {
    Start("a");
    Device::Preferences().SetInt("n", 1);
    const std::string idOfA = Device::Information().Describe().uniqueIdentifier;
    try {
        // flock belongs to the opened file, not to the process, so a second device in this very
        // process is refused just like another client.
        InstallLinuxDevice({.dataFolder = Folder("a")});
        ADD_FAILURE();
    } catch (const Error& error) {
        EXPECT_TRUE(Contains(error.what(), "Another client"));
    }

    Start("b");
    EXPECT_FALSE(Device::Preferences().HasKey("n"));
    // On a machine without an id both folders report the default identifier, so there is nothing
    // to compare.
    if (idOfA != DeviceDescription::noIdentifier) EXPECT_NE(Device::Information().Describe().uniqueIdentifier, idOfA);

    Start("a");
    EXPECT_EQ(Device::Preferences().GetInt("n"), 1);
    // The identifier is derived from the folder's path, so returning to the folder brings it back.
    EXPECT_EQ(Device::Information().Describe().uniqueIdentifier, idOfA);
}

TEST_F(LinuxDeviceTest, LinksReachTheRunningClient) {
    Start("a");
    EXPECT_EQ(Device::Links().startLink, "dravok://first");
    std::vector<std::string> links;
    Device::Links().activated.Connect([&](std::string link) { links.push_back(link); });

    EXPECT_TRUE(SendLinkToRunningClient(Folder("a"), "dravok://one"));
    EXPECT_TRUE(SendLinkToRunningClient(Folder("a"), "dravok://two"));
    const OutsideWork pipe;
    // The pipe's thread posts the links, so they arrive only while the main loop runs.
    ASSERT_TRUE(RunUntil([&] { return links.size() == 2; }));
    EXPECT_EQ(Join(links, " "), "dravok://one dravok://two");

    Start("b");
    // The pipe's file may still lie in folder "a", but nobody reads it, so the sender's open
    // fails.
    EXPECT_FALSE(SendLinkToRunningClient(Folder("a"), "dravok://late"));
}

TEST_F(LinuxDeviceTest, OnlyOutsideAddressesReachTheDesktop) {
    ASSERT_TRUE(WriteFileAtomically(Folder("bin/xdg-open"), Format("#!/bin/sh\necho \"$@\" >>{}\n", Folder("opened"))));
    chmod(Folder("bin/xdg-open").c_str(), S_IRWXU);
    // With this folder alone in PATH, the spawn can find no other xdg-open.
    setenv("PATH", Folder("bin").c_str(), 1);
    // RunHelper merely looks whether the variable is set; no display has to exist.
    setenv("DISPLAY", ":99", 1);
    Start("a");

    // The first two have no scheme, the third names a local file in capitals and the fourth starts
    // with a dash. The last holds characters special to a shell and must arrive unchanged.
    for (const char* address : {"", "/etc/passwd", "FILE:///etc/passwd", "--help:", "https://example.org/?a=1;b"}) {
        Device::Launcher().OpenUrl(address);
    }
    const OutsideWork helper;
    ASSERT_TRUE(RunUntil([&] { return !ReadFile(Folder("opened")).value_or("").empty(); }));
    // Comparing the whole file also shows that none of the refused addresses was passed on before.
    EXPECT_EQ(ReadFile(Folder("opened")), "https://example.org/?a=1;b\n");
}

TEST_F(LinuxDeviceTest, WorksWithoutADisplayAndNoticesANewTimeZone) {
    unsetenv("DISPLAY");
    unsetenv("WAYLAND_DISPLAY");
    Start("a");
    Device::Sharing().ShareText("join me", "title");
    EXPECT_EQ(Device::Clipboard().GetText(), "join me");
    EXPECT_TRUE(WasLogged("No display"));
    // The loopback counts as a network by default, so this holds on a machine that is otherwise
    // offline.
    EXPECT_TRUE(Device::Network().IsReachable());

    // POSIX counts offsets westward, so -3:30 means 3 hours 30 minutes ahead of UTC.
    setenv("TZ", "<+0330>-3:30", 1);
    EXPECT_TRUE(Device::Information().CurrentTimeZone().displayName.starts_with("(UTC+03:30) "));
    setenv("TZ", "Asia/Tehran", 1);
    EXPECT_TRUE(Device::Information().CurrentTimeZone().displayName.ends_with(") Tehran"));
}

TEST_F(LinuxDeviceTest, NotificationsComeWhenDueUnlessCancelled) {
    std::vector<std::string> titles;
    NotificationTimer timer(
        [&](const auto& due) { MainThread::Post([&titles, due] { titles.push_back(due.title); }); });
    // Due before "soon": had the cancelling failed, this title would come first.
    timer.Schedule({.title = "cancelled", .delaySeconds = 0.5});
    timer.CancelAll();
    timer.Schedule({.title = "tomorrow", .delaySeconds = 86400});
    // Scheduled after "tomorrow" but due earlier, so the thread must give up its long wait. At the
    // end of the test "tomorrow" is still waiting, and the timer's destructor has to stop the
    // thread regardless.
    timer.Schedule({.title = "soon", .delaySeconds = 0.6});
    const OutsideWork waiting;
    ASSERT_TRUE(RunUntil([&] { return !titles.empty(); }));
    EXPECT_EQ(Join(titles, " "), "soon");
}

}  // namespace
