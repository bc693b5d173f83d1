#pragma once

#include <string_view>

#include "engine/base/Action.h"

namespace dezaz::shop::packages {

// A message with one button, from the texts KEY_title, KEY_description and KEY_confirm.
void ShowShopDialog(std::string_view key, Action onConfirm = {});
void ShowPurchaseSuccessDialog();

}  // namespace dezaz::shop::packages
