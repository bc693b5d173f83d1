#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Math.h"

// What the client asks of the operating system. Each port has a form for the platform and a recording one for tests.
namespace dezaz {

class ClipboardPort {
public:
    virtual ~ClipboardPort() = default;
    virtual void SetText(const std::string& text) = 0;
    virtual std::string GetText() = 0;
};

class SharePort {
public:
    virtual ~SharePort() = default;
    virtual void ShareText(const std::string& text, const std::string& title) = 0;
};

// A link that only one application may answer.
struct Intent {
    enum class Verb { View, Edit };

    Verb verb = Verb::View;
    std::string link;
    std::string package;

    bool operator==(const Intent&) const = default;
};

class LauncherPort {
public:
    virtual ~LauncherPort() = default;
    virtual void OpenUrl(const std::string& url) = 0;
    virtual void StartIntent(const Intent& intent) = 0;
};

enum class Permission { RecordAudio };
enum class PermissionAnswer { Granted, Denied, DeniedForGood };

class PermissionPort {
public:
    virtual ~PermissionPort() = default;
    virtual bool IsGranted(Permission permission) = 0;
    // The answer comes in a later frame, never inside this call.
    virtual void Request(Permission permission, std::function<void(PermissionAnswer)> onAnswer) = 0;
};

struct LocalNotification {
    std::string title;
    std::string text;
    double delaySeconds = 0;
    Color iconColor;
};

class NotificationPort {
public:
    virtual ~NotificationPort() = default;
    virtual void Schedule(const LocalNotification& notification) = 0;
    virtual void CancelAll() = 0;
};

struct DeviceDescription {
    static constexpr const char* noIdentifier = "n/a";

    std::string model;
    std::string name;
    std::string operatingSystem;
    int memoryMegabytes = 0;
    std::string uniqueIdentifier = noIdentifier;
    std::string applicationVersion = "1.0.0";
};

struct TimeZone {
    std::string id;           // "Asia/Tehran"
    std::string displayName;  // "(UTC+03:30) Tehran"
};

class InformationPort {
public:
    virtual ~InformationPort() = default;
    virtual DeviceDescription Describe() = 0;
    // Read afresh each time: the player may travel while the client runs.
    virtual TimeZone CurrentTimeZone() = 0;
    virtual std::optional<std::string> FetchAdvertisingId() = 0;
};

class NetworkPort {
public:
    virtual ~NetworkPort() = default;
    virtual bool IsReachable() = 0;
};

}  // namespace dezaz
