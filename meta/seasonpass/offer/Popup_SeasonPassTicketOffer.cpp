/*
 * Opens the page that sells the tickets next to each other. The offers are built before the popup
 * is opened, so with no season or no offer nothing appears but a warning in the log. Each card in
 * the popup then takes the offer of its own plan, and the subscribed signal closes the page.
 */
#include "meta/seasonpass/offer/Popup_SeasonPassTicketOffer.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/offer/SeasonPassTicketOfferCard.h"

namespace dezaz::meta::season {

REFLECT(Popup_SeasonPassTicketOffer, Base(foundation::BasePopup), title, timeLeft, tierCards)

void Popup_SeasonPassTicketOffer::Open() {
    const auto season = SeasonPass().RetrieveSeasonPass();
    if (!season) return Log::Warning("[seasonPass]: cannot open the ticket offer page, no season pass loaded");
    const std::vector<SeasonPassTicketOffer> offers = CreateTicketOffers(*season);
    if (offers.empty())
        return Log::Warning("[seasonPass]: no purchasable plan is priced, the ticket offer page has nothing to show");
    auto* popup = foundation::Popups().OpenPopup<Popup_SeasonPassTicketOffer>();
    if (!popup) return;

    const SeasonPassTicketOfferPageDto& page = season->ui.ticketOfferPage;
    // An empty title leaves the label's own text in place.
    if (!page.title.empty()) popup->title->SetText(page.title);
    CountToSeasonEnd(*popup->timeLeft, season->model.finish);
    for (const auto& card : popup->tierCards) {
        // Matched by plan and not by position, so the cards may stand in another order than the
        // offers. A card without an offer is hidden.
        const auto* offer = FindIf(offers, [&](const auto& each) { return each.plan == card->tier; });
        card->SetActive(offer != nullptr);
        if (offer) card->Setup(*offer, page.initialRewardsOrder);
    }
    SeasonPass().subscribed.Connect(popup, &Popup_SeasonPassTicketOffer::Dismiss);
}

}  // namespace dezaz::meta::season
