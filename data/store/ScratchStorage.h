#pragma once

#include <string>

namespace dezaz::data {

// For the developer's scenes, which fill fields with made-up values: from now until the client ends, fields read and
// write an empty store of their own, and the player's stored entries are left alone.
void UseScratchStorage();

// Where files about the account belong: the data folder, unless the scratch storage is in use.
std::string AccountFolder();

}  // namespace dezaz::data
