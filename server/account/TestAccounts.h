#pragma once

#include <string>
#include <vector>

#include "engine/base/Format.h"

namespace dezaz::server {

// The numbers of the accounts that only a stand-in started with --dev knows. Each is its own password. The last two
// are too short on purpose.
inline std::vector<std::string> TestPhoneNumbers() {
    std::vector<std::string> numbers;
    for (int index = 1; index <= 146; ++index) numbers.push_back(Format("0{}", 9'990'000'000 + index));
    numbers.insert(numbers.end(), {"9990000147", "990000148"});
    return numbers;
}

}  // namespace dezaz::server
