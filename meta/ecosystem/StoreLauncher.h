#pragma once

#include <string>

namespace dezaz::meta::ecosystem {

// In the store that the word names, or else in this build's. Nothing opens without a store or a sound package name.
void OpenStorePage(const std::string& packageName, const std::string& marketType);

}  // namespace dezaz::meta::ecosystem
