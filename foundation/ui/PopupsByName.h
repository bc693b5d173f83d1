#pragma once

#include <string_view>

// For the popups of NotBuiltYet.cpp. One that exists is opened by its type.

namespace dezaz::foundation {

class Page;

// Whether this build has the class.
bool HasPopup(std::string_view className);
// Also calls the popup's Operation(Setup), if it has one without an argument. Null when it cannot be opened.
Page* OpenPopupNamed(std::string_view className);

}  // namespace dezaz::foundation
