#pragma once

#include <string>
#include <vector>

#include "engine/base/Format.h"

namespace dezaz::server {

// The numbers of the accounts that only a stand-in started with --dev knows. Each is its own password. The last two
// are too short on purpose.
inline std::vector<std::string> TestPhoneNumbers() {
    std::vector<std::string> numbers;
    for (int index = 101; index <= 246; ++index) numbers.push_back(Format("09000000{}", index));
    numbers.insert(numbers.end(), {"9000000247", "900000248"});
    return numbers;
}

}  // namespace dezaz::server
