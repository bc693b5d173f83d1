/*
 * Builds message popups whose title, description and button text are looked up by one key with
 * different suffixes.
 */
#include "shop/feature/results/ShopDialogs.h"

#include "data/services/messages/Popup_Message.h"
#include "shop/feature/texts/TextProvider.h"

namespace dezaz::shop::packages {
namespace {

// With the key out_of_stock and the suffix title, it looks up out_of_stock_title,
// out_of_stock_description and out_of_stock_confirm.
void ShowDialogOfTexts(std::string_view key, const char* titleSuffix, Action onConfirm) {
    const auto text = [key](const char* suffix) { return TextOf(Format("{}_{}", key, suffix)); };
    data::OpenMessagePopup().Setup(text(titleSuffix), text("description"), text("confirm"), {},
                                   [onConfirm] { Call(onConfirm); });
}

}  // namespace

void ShowShopDialog(std::string_view key, Action onConfirm) {
    ShowDialogOfTexts(key, "title", std::move(onConfirm));
}

void ShowPurchaseSuccessDialog() {
    // The heading of this key is stored under header instead of title.
    ShowDialogOfTexts("purchase_was_successful", "header", {});
}

}  // namespace dezaz::shop::packages
