/*
 * Fills a bubble with the wallet's coins and gems and with a button for each emote that can be
 * offered, then reports one choice. Setup stores the callback, places and opens the bubble, and
 * fills both lists. The stored callback doubles as the sign that the bubble is open: Close empties
 * it. The lists are added to their parents without clearing them, so Setup is meant to run once
 * for each popup.
 */
#include "classic/boards/emotes/Popup_SelectEmote.h"

#include "data/items/EmotePresentationConfigRepository.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletCurrencyPresentation.h"
#include "data/services/widgets/BubbleHandler.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "match/emotes/EmotePurchaseButtonPresentation.h"
#include "match/items/api/MatchItemServices.h"
#include "shop/api/InGameShopControllerService.h"

namespace dezaz::classic {
namespace {

// The bubble grows from the edge that lies at the board, towards the middle of the table.
Vec2 BubblePivot(BoardRelatedPosition position) {
    // The pivot is the point of the bubble that stays at the board. For UpperLeft, {0, 1} is the
    // bubble's top left corner, so its body lies to the right and below. Seats in the centre take
    // the default, a point on the lower edge slightly left of the middle.
    switch (position) {
        case BoardRelatedPosition::UpperLeft: return {0, 1};
        case BoardRelatedPosition::UpperRight: return {1, 1};
        case BoardRelatedPosition::LowerLeft: return {0, 0};
        case BoardRelatedPosition::LowerRight: return {1, 0};
        default: return {0.4f, 0};
    }
}

}  // namespace

REFLECT(Popup_SelectEmote, Base(Component), bubbleHandler, bubble, emotePurchaseButtonPresentationParent,
        inventoryCurrenciesPresentationParent, nothingOnOffer, Operation(Close))

void Popup_SelectEmote::Setup(Vec2 worldPlace, BoardRelatedPosition position,
                              Callback<const std::string&> requestToSendEmote) {
    RequestToSendEmote = std::move(requestToSendEmote);
    bubble->GetTransform().SetPivot(BubblePivot(position));
    bubble->GetTransform().SetWorldPosition(worldPlace);
    bubbleHandler->OpenMessageBubble();
    UpdateInventoryUI();
    SetupPurchaseButtonsUI();
}

void Popup_SelectEmote::Close() {
    // The exchange makes closing happen once: a second call finds the callback empty and does
    // nothing. This matters because the shop, a choice and the owning option can all close the
    // bubble.
    if (std::exchange(RequestToSendEmote, {})) bubbleHandler->CloseBubbleInstantly();
}

void Popup_SelectEmote::UpdateInventoryUI() {
    const Ref<shop::InGameShopControllerService> shop =
        &foundation::ServiceLocator::Find<shop::InGameShopControllerService>();
    // A tap on a balance opens the shop and closes the bubble.
    const auto openShop = [this, shop] {
        shop->OpenPopup();
        Close();
    };
    for (const data::CurrencyReadAccess* currency : data::Wallet().RetrieveAllCurrencies()) {
        const std::string name = ToLower(currency->GetName());
        // Names are compared in lower case, so "Coin" passes as well as "coin". Other currencies
        // get no entry.
        if (name != "coin" && name != "gem") continue;
        Instantiate<data::WalletCurrencyPresentation>(inventoryCurrenciesPresentationParent)
            ->Setup(currency->GetAmount(), data::CurrencySprite(name), Bind(this, openShop), shop->IsFeatureActive());
    }
}

void Popup_SelectEmote::SetupPurchaseButtonsUI() {
    const auto& catalogue = foundation::ServiceLocator::Find<match::MatchItemRetrieverService>();
    for (const auto* emote : catalogue.RetrieveMatchItemsWithReadAccess(match::MatchItemType::Emote)) {
        const auto config = data::EmoteConfigs()->FindEmotePresentationConfig(emote->GetName());
        const data::CurrencyReadAccess* price = match::FinalCurrencyForPurchasing(*emote);
        // An emote without a picture or a price gets no button and doesn't count as an offer.
        if (!config || !price) continue;
        auto& button = *Instantiate<match::EmotePurchaseButtonPresentation>(emotePurchaseButtonPresentationParent);
        button.GetObject().SetName(ToLower(emote->GetName()));
        button.Setup(ToText(emote->GetID()), emote->GetName(), price->GetAmount(),
                     data::CurrencySprite(price->GetName()), config->emoteIcon,
                     Bind(this, [this](const std::string& name, const std::string&) { Choose(name); }));
        // An emote that can't be bought now stays visible with its price, but can't be pressed.
        button.GetButton().SetInteractable(match::CanBuyNextUse(*emote));
        // The first button made hides the notice; if every emote is skipped, it's left as the
        // template has it.
        nothingOnOffer->SetActive(false);
    }
}

void Popup_SelectEmote::Choose(const std::string& emoteName) {
    // The copy has to be taken before Close, which empties the member; otherwise there would be
    // nothing left to call.
    const Callback<const std::string&> send = RequestToSendEmote;
    Close();
    Call(send, emoteName);
}

}  // namespace dezaz::classic
