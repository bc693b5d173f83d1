#pragma once

#include <string>

namespace dezaz::data::AdvertisingIDUtility {

inline constexpr const char* ERR = "ERR_ADID";

// ERR when the platform has none to give; the next call then asks again.
std::string GetThisUserAdvertisingID();

}  // namespace dezaz::data::AdvertisingIDUtility
