/*
 * Puts an emote button on each seat, opens a popup of priced emotes on a tap, sends the choice to
 * the server and plays what comes back. Choosing only sends a request; the item is consumed and
 * the throw shown when PlayerEmoteResponse arrives live. The buttons are made on a signal from
 * PlayerInfoPresenter, and later steps find the seat's views by id. isShopAvailable_ is filled in
 * the background and decides whether a player who cannot pay is led to the shop.
 */
#include "match/board/emotes/EmotePresenter.h"

#include "data/items/EmotePresentationConfig.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "data/services/wallet/Wallet.h"
#include "data/services/wallet/WalletCurrencyPresentation.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/assets/SharedAssets.h"
#include "match/board/MatchTable.h"
#include "match/board/emotes/PlayerEmoteButtonView.h"
#include "match/board/emotes/SelectEmotePopup.h"
#include "match/board/seats/PlayerInfoPresenter.h"
#include "match/board/shop/InGameShopPresenter.h"
#include "match/bootstrap/MatchScene.h"
#include "match/emotes/EmotePresentation.h"
#include "match/emotes/EmotePurchaseButtonPresentation.h"
#include "match/items/api/MatchItemServices.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/DayRequests.h"
#include "match/link/contract/ReactionResponses.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "shop/inventory/api/InventoryServices.h"

namespace dezaz::match {

using foundation::ServiceLocator;

EmotePresenter::EmotePresenter(MatchScene& matchScene) : MatchPresenter(matchScene) {
    // The buttons belong to seats, so they wait for the signal that the seats are made, which also
    // brings the pace.
    scene.Get<PlayerInfoPresenter>().seatsMade.Connect(this, &EmotePresenter::CreateEmoteButtons);
}

void EmotePresenter::Listen(Handlers& handlers) {
    handlers.Live<PlayerEmoteResponse>(&EmotePresenter::Present).CatchUp<PlayerEmoteResponse>(&EmotePresenter::CatchUp);
}

void EmotePresenter::CreateEmoteButtons(Pace pace) {
    const Seats& seats = scene.Get<Seats>();
    // The entry fee has changed it.
    if (pace == Pace::Live || seats.GameMaster() != noPlayer) data::RefreshWalletAndAnnounce();
    // Not awaited: the buttons are made without waiting for the answer. Until it comes,
    // isShopAvailable_ keeps its last value, which is false at first.
    AskTheShop();
    for (int id : seats.All()) {
        auto* button = seats.GetOrCreate<PlayerEmoteButtonView>(id);
        button->SetClickAction(Bind(this, [this, id] { OpenTheChoice(id); }));
        // Registered under both kinds of speech, so that cleaning either state reaches the button.
        scene.Ui().RegisterViewToGetClean(GameplayState::BlindDaySpeakingState, button);
        scene.Ui().RegisterViewToGetClean(GameplayState::DaySpeakingState, button);
    }
}

Task<> EmotePresenter::AskTheShop() {
    isShopAvailable_ = co_await scene.Get<InGameShopPresenter>().IsShopAvailable();
}

void EmotePresenter::OpenTheChoice(int receiver) {
    // With a minimum of 10 matches and 7 played, 3 are lacking and the toast names that number.
    // From the tenth match on the result is 0 or less, and the popup opens.
    const int matchesLacking =
        data::Field<data::MinMatchCountToSendEmote>().value - data::Field<data::TotalPlayedGamesCount>().value;
    if (matchesLacking > 0) {
        return scene.Get<ToastViewManager>().Show(
            Format("ارسال ایموت پس از انجام {0} دست بازی دیگر، فعال میشود", PersianNumber(matchesLacking)), 3);
    }
    // Asks again because the shop may have opened or closed since. If the answer is slow, the
    // popup is filled with the last known one, while LeadToTheShop reads the flag only at the tap.
    AskTheShop();
    auto& popup = *Instantiate<SelectEmotePopup>(scene.PopupLayer());
    ShowWallet(popup);
    ShowEmotes(popup, receiver);
    // The receiver comes from seats.All() by way of the button's click action, so its seat view is
    // taken as given. Any new caller must pass an id that has one.
    popup.OpenBeside(scene.Get<Seats>().Find<PlayerInfoParentView>(receiver)->GetObject());
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, &popup);
}

void EmotePresenter::ShowWallet(SelectEmotePopup& popup) {
    for (const char* currency : {"coin", "gem"}) {
        Instantiate<data::WalletCurrencyPresentation>(popup.currencies)
            ->Setup(data::Wallet().AmountOf(currency), data::CurrencySprite(currency),
                    Bind(this, [this, &popup] { LeadToTheShop(popup); }), isShopAvailable_);
    }
}

void EmotePresenter::ShowEmotes(SelectEmotePopup& popup, int receiver) {
    const auto emotes =
        ServiceLocator::Find<MatchItemRetrieverService>().RetrieveMatchItemsWithReadAccess(MatchItemType::Emote);
    const auto& sorter = ServiceLocator::Find<shop::InventoryDataSorterService>();
    for (const auto* item :
         sorter.Sorted(shop::SortedItems::Coupons, emotes, [](auto* emote) { return emote->GetName(); })) {
        const auto presentation = scene.Assets<EmoteAssetContainer>().GetAsset(item->GetName());
        const data::CurrencyReadAccess* price = FinalCurrencyForPurchasing(*item);
        // An emote without a presentation or a price can be neither shown nor sold, so it gets no
        // button.
        if (!presentation || !price) continue;
        auto& button = *Instantiate<EmotePurchaseButtonPresentation>(popup.emotes);
        button.GetObject().SetName("Emote_" + item->GetName());
        // Mind the order: Setup takes the id before the name, but its callback hands over the name
        // first.
        button.Setup(ToText(item->GetID()), item->GetName(), price->GetAmount(), data::CurrencySprite(price->GetName()),
                     presentation->emoteIcon,
                     Bind(this, [=, this, &popup](const std::string& name, const std::string& id) {
                         Choose(popup, receiver, name, id);
                     }));
        // An emote that the player cannot pay for stays pressable while the shop is available,
        // because the tap then leads there. CanConsume() must hold in either case.
        button.GetButton().SetInteractable(item->CanConsume() && (isShopAvailable_ || CanBuyNextUse(*item)));
        // Reached only once an emote has a button, so the notice stays as it was when the list is
        // empty or all of it was skipped.
        popup.emptyNotice->SetActive(false);
    }
}

// The wallet may have changed since the popup was filled.
void EmotePresenter::Choose(SelectEmotePopup& popup, int receiver, const std::string& name, const std::string& id) {
    const auto* item = ServiceLocator::Find<MatchItemRetrieverService>().RetrieveMatchItemWithReadAccess(name);
    // An item that is no longer found takes the same way out as one that cannot be paid for.
    if (!item || !CanBuyNextUse(*item)) return LeadToTheShop(popup);
    scene.Send(PlayerEmoteRequest{{}, name, id, receiver});
    popup.ClosePopup();
}

void EmotePresenter::LeadToTheShop(SelectEmotePopup& popup) {
    // Closes in either case, so without a shop the tap just ends the choice.
    popup.ClosePopup();
    if (isShopAvailable_) scene.Get<InGameShopPresenter>().OpenShop();
}

void EmotePresenter::Present(const PlayerEmoteResponse& emote) {
    const Seats& seats = scene.Get<Seats>();
    const auto* source = seats.Find<PlayerInfoParentView>(emote.PlayerId);
    const auto* target = seats.Find<PlayerInfoParentView>(emote.ReceiverId);
    // Without both seat views the flight has no start or no end, so the emote is dropped.
    if (!source || !target) return;
    // Comes before the check of the presentation, so the player's own emote is consumed even when
    // there is nothing to draw.
    if (emote.PlayerId == seats.Me()) ServiceLocator::Find<MatchItemConsumeService>().Consume(emote.EmoteName);
    const auto presentation = scene.Assets<EmoteAssetContainer>().GetAsset(emote.EmoteName);
    if (!presentation) return;
    // The callback keeps its own copies of the receiver and the name, as the response is only
    // borrowed and may be gone by then. The button is looked up again by id at that point.
    EmotePresentation::Throw(*presentation, *scene.Get<MatchTable>().flights, source->GetTransform().WorldPosition(),
                             target->GetTransform().WorldPosition(),
                             Bind(this, [this, receiver = emote.ReceiverId, name = emote.EmoteName] {
                                 ShowAsLastReceived(receiver, name);
                             }));
}

void EmotePresenter::CatchUp(const PlayerEmoteResponse& emote) {
    // Works from the list of records and only sets icons: no flight, and nothing is consumed. When
    // one receiver has several records the last wins, since each SetIcon cuts off the one before.
    for (const EmoteRecordData& record : emote.EmoteRecordData) ShowAsLastReceived(record.ReceiverId, record.EmoteName);
}

void EmotePresenter::ShowAsLastReceived(int receiver, const std::string& emoteName) {
    auto* button = scene.Get<Seats>().Find<PlayerEmoteButtonView>(receiver);
    const auto presentation = scene.Assets<EmoteAssetContainer>().GetAsset(emoteName);
    // An unknown emote or a seat without a button leaves the icon as it is.
    if (button && presentation) button->SetIcon(presentation->emoteIcon);
}

}  // namespace dezaz::match
