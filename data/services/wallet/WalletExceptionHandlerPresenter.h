#pragma once

#include <string_view>

namespace dezaz::data::WalletExceptionHandlerPresenter {

// The popup that says coins or gems are short, and leads to their section of the shop.
void HandleNotEnoughCurrencyException(std::string_view currencyName);

}  // namespace dezaz::data::WalletExceptionHandlerPresenter
