/*
 * Offers emotes to send to one player, in a bubble beside his seat. Open shows the bubble at once
 * and starts Load, which waits for the offer, then fills in the balances and one cell for each
 * option. A failed load shows the failed state, whose retry runs Load again.
 */
#include "rooms/views/panels/InLobbyEmotePanelView.h"

#include "data/items/EmotePresentationConfig.h"
#include "data/items/EmotePresentationConfigRepository.h"
#include "data/services/wallet/CurrenciesImageConfig.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "match/emotes/EmotePurchaseButtonPresentation.h"
#include "rooms/viewmodels/panels/TableGestures.h"

namespace dezaz::rooms {

REFLECT(InLobbyEmotePanelView, Base(SeatBubbleView), coinText, gemText, state, optionHolder)

void InLobbyEmotePanelView::Open(const SceneObject& seat, const PlayerDto& target) {
    ShowBeside(seat);
    // Only the id is captured, so a retry doesn't need the player passed to Open to be still
    // there.
    state->onRetry.Connect(this, [this, id = target.Id] { Load(id); });
    Load(target.Id);
}

Task<> InLobbyEmotePanelView::Load(int targetPlayerId) {
    EmoteOffer offer;
    try {
        offer = co_await LoadEmoteOffer();
    } catch (const std::exception&) {
        // Nothing has been filled in at this point, so a failure leaves the balances and options
        // as they were.
        co_return state->ShowFailed();
    }
    coinText->SetText(PersianNumber(offer.Coins));
    gemText->SetText(PersianNumber(offer.Gems));
    const auto choose = [this, targetPlayerId](const std::string&, const std::string& emoteId) {
        Close();
        SendEmote(emoteId, targetPlayerId);
    };
    const auto emotes = data::EmoteConfigs();
    for (const EmoteOption& option : offer.Options) {
        // May find nothing for an option; its cell then gets the default sprite.
        const auto emote = emotes->FindEmotePresentationConfig(option.OptionId);
        auto& cell = *Instantiate<match::EmotePurchaseButtonPresentation>(Template::Find("InLobbyEmoteOptionView"),
                                                                          optionHolder);
        cell.GetObject().SetName("Emote_" + option.OptionId);
        cell.Setup(option.OptionId, option.OptionId, option.Amount, data::CurrencySprite(option.Currency),
                   emote ? emote->emoteIcon : emotes->GetDefaultSprite(), choose);
        if (!option.IsOwned) cell.MarkAsTooDear();
    }
    // An offer without options is still a loaded one, reported with a count of 0.
    state->ShowLoaded(offer.Options.size());
    // The bubble was first placed before the options arrived, and its size may have changed with
    // them.
    Place();
}

}  // namespace dezaz::rooms
