/*
 * Reads facts about the machine from system files, the environment and system calls. Nothing is
 * cached, so a change made while the process runs shows in the next call.
 */
#include "engine/device/linux/Machine.h"

#include <fcntl.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <filesystem>

#include "engine/device/FileHandle.h"

namespace dezaz::Machine {
namespace {

std::string FirstLineOf(const std::string& path) {
    const std::string content = FileHandle(path, O_RDONLY).ReadToEnd();
    return content.substr(0, content.find('\n'));
}

std::string TimeZoneId() {
    const char* chosen = std::getenv("TZ");
    std::error_code ignored;
    // TZ wins over the system's setting. The link's target "/usr/share/zoneinfo/Asia/Tehran" is
    // cut to "Asia/Tehran" below; if /etc/localtime is no link, the id is empty and becomes "UTC".
    std::string id = chosen ? chosen : std::filesystem::read_symlink("/etc/localtime", ignored).string();
    constexpr std::string_view database = "zoneinfo/";
    if (const size_t at = id.find(database); at != id.npos) id.erase(0, at + database.size());
    // TZ may carry a leading colon, which is not part of the name.
    if (id.starts_with(':')) id.erase(0, 1);
    return id.empty() ? "UTC" : id;
}

}  // namespace

std::string Id() {
    return FirstLineOf("/etc/machine-id");
}

DeviceDescription Describe() {
    utsname system{};
    uname(&system);
    const std::string product = FirstLineOf("/sys/class/dmi/id/product_name");
    // Without a product name, the processor architecture stands in for the model.
    return {.model = product.empty() ? system.machine : product,
            .name = system.nodename,
            .operatingSystem = std::string(system.sysname) + " " + system.release,
            .memoryMegabytes = static_cast<int>(sysconf(_SC_PHYS_PAGES) * sysconf(_SC_PAGESIZE) / (1024 * 1024))};
}

TimeZone CurrentTimeZone() {
    // localtime_r need not look at TZ again by itself; tzset makes a changed zone count.
    tzset();
    const time_t now = time(nullptr);
    tm local{};
    localtime_r(&now, &local);
    const int offset = static_cast<int>(local.tm_gmtoff);

    const std::string id = TimeZoneId();
    // "America/New_York" gives "New York". Without a slash, npos + 1 wraps to 0 and the whole id
    // is kept.
    std::string city = id.substr(id.rfind('/') + 1);
    std::replace(city.begin(), city.end(), '_', ' ');
    // Dropping the sign first keeps both parts positive: -12600 seconds are 210 minutes, printed
    // as "-03:30".
    const int minutes = std::abs(offset) / 60;
    char prefix[32];
    std::snprintf(prefix, sizeof prefix, "(UTC%c%02d:%02d) ", offset < 0 ? '-' : '+', minutes / 60, minutes % 60);
    return {id, prefix + city};
}

bool HasNetwork(Loopback loopback) {
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return true;  // Unknown: the request itself will find out.
    bool found = false;
    for (const ifaddrs* link = first; link && !found; link = link->ifa_next) {
        // getifaddrs may list an interface without an address, so the pointer is checked first.
        const int family = link->ifa_addr ? link->ifa_addr->sa_family : AF_UNSPEC;
        const bool counts = loopback == Loopback::Counts || !(link->ifa_flags & IFF_LOOPBACK);
        // An interface counts when it is running and this entry holds an IPv4 or IPv6 address;
        // entries of other families are passed over.
        found = counts && (link->ifa_flags & IFF_RUNNING) && (family == AF_INET || family == AF_INET6);
    }
    freeifaddrs(first);
    return found;
}

}  // namespace dezaz::Machine
