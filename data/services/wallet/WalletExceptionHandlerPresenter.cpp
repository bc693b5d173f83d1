/*
 * Picks the texts for a shortage popup from a currency name and opens that popup through the
 * shared popup manager. The popup is handed GoToCurrencyPackages as its callback, so this code
 * does not enter the shop itself: the move happens later, when the popup calls back. The opening
 * event carries the name exactly as the caller gave it.
 */
#include "data/services/wallet/WalletExceptionHandlerPresenter.h"

#include "data/services/messages/MessagePopupTitleAndContentContainer.h"
#include "data/services/messages/Popup_Message.h"
#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"

namespace dezaz::data {
namespace {

struct ShortageTexts {
    const char* title = "";
    const char* content = "";
    const char* confirm = "";
};

ShortageTexts TextsOfShortage(std::string_view currencyName) {
    using namespace DialogTexts;
    // Case plays no part here, so "Gem" and "gem" give the same texts.
    if (EqualsIgnoringCase(currencyName, "gem")) {
        return {title_notEnoughGem, message_notEnoughGem, title_notEnoughGemConfirmButtontitle};
    }
    if (EqualsIgnoringCase(currencyName, "coin")) {
        return {title_notEnoughCoin, message_notEnoughCoin, title_notEnoughCoinConfirmButtontitle};
    }
    return {};
}

void GoToCurrencyPackages() {
    using namespace foundation;
    Events().Propagate(GoToShopEvent(std::make_shared<VirtualCurrencySectionType>()), nullptr);
}

}  // namespace

void WalletExceptionHandlerPresenter::HandleNotEnoughCurrencyException(std::string_view currencyName) {
    const auto [title, content, confirm] = TextsOfShortage(currencyName);
    const foundation::micro_events::NotEnoughCredit event{std::string(currencyName)};
    // OpenPopup can give null. Then there is nothing to set up, and the callback is never handed
    // over.
    if (auto* popup = foundation::Popups().OpenPopup<Popup_Message>(event)) {
        popup->Setup(title, content, confirm, DialogDto::defaultCaption, GoToCurrencyPackages);
    }
}

}  // namespace dezaz::data
