/*
 * Fetches the advertising id from the device and keeps it in a global, so that a known id is not
 * fetched again.
 */
#include "data/store/AdvertisingIDUtility.h"

#include "engine/base/Global.h"
#include "engine/device/Device.h"

namespace dezaz::data::AdvertisingIDUtility {
namespace {

struct FetchedAdvertisingId {
    std::string advertisingID;
};

}  // namespace

std::string GetThisUserAdvertisingID() {
    // A reference, so the assignment below fills the global itself.
    std::string& known = Global<FetchedAdvertisingId>().advertisingID;
    if (known.empty() || known == ERR) known = Device::Information().FetchAdvertisingId().value_or(ERR);
    return known;
}

}  // namespace dezaz::data::AdvertisingIDUtility
