#pragma once

#include <string_view>
#include <vector>

namespace dezaz::rooms {

// The buttons under a refused creation. The first is the primary one.
enum class ErrorPopupAction { Close, GoToShop };

namespace CreateRoomErrorCatalog {
std::vector<ErrorPopupAction> Resolve(std::string_view code);
}

}  // namespace dezaz::rooms
