/*
 * Sells one plan in a popup of its own. The ticket is looked up against the plan the player owns,
 * and the popup opens only when there is one, so a failed lookup leaves just a log line. Texts,
 * countdown and reward cells are filled once, while opening. Buying goes to the season pass
 * service, whose subscribed signal closes the popup.
 */
#include "meta/seasonpass/offer/Popup_SeasonPassSubscription.h"

#include "data/services/widgets/CountdownLabel.h"
#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/SeasonPassService.h"
#include "meta/seasonpass/items/SeasonArt.h"
#include "meta/seasonpass/items/SeasonPassRewardView.h"
#include "meta/seasonpass/offer/SeasonPassTicketOffer.h"

namespace dezaz::meta::season {

REFLECT(Popup_SeasonPassSubscription, Base(foundation::BasePopup), title, motto, price, timeLeft, specialItem,
        container, seasonPassSubscriptionItem, Operation(Purchase))

void Popup_SeasonPassSubscription::Open(Plan plan) {
    const auto season = SeasonPass().RetrieveSeasonPass();
    const SeasonPassTicket* ticket = season ? season->prices.ResolveTicket(plan, season->model.ownedPlan) : nullptr;
    if (!ticket) {
        return Log::Warning("No ShopPackage found for subscription type: {}",
                            SeasonPassSubscriptionCatalog::SubscriptionName(plan));
    }
    auto* popup = foundation::Popups().OpenPopup<Popup_SeasonPassSubscription>();
    if (!popup) return;

    // Purchase reads this field, which would otherwise stay at Plan::Paid whatever plan was asked
    // for.
    popup->plan_ = plan;
    popup->title->SetText(season->ui.subscriptionPage.title);
    popup->motto->SetText(season->ui.subscriptionPage.description);
    popup->price->SetText(ticket->planPrice.PayableText());
    CountToSeasonEnd(*popup->timeLeft, season->model.finish);
    const Tier* special = season->model.RetrieveTier(plan, 0);
    // The special item is the plan's step 0 reward, hidden when there is no such tier or the view
    // cannot show it. The list below leaves step 0 out, so it does not appear twice.
    popup->specialItem->SetActive(special && popup->specialItem->Show(special->reward, plan));
    for (const SeasonPassReward& reward : RewardsAfterSubscription(season->model, plan)) {
        SceneObject* cell = Instantiate(popup->seasonPassSubscriptionItem, popup->container);
        cell->SetActive(cell->GetComponentInChildren<SeasonPassRewardView>()->Show(reward, plan));
    }
    SeasonPass().subscribed.Connect(popup, &Popup_SeasonPassSubscription::Dismiss);
}

void Popup_SeasonPassSubscription::Purchase() {
    SeasonPass().Subscribe(plan_);
}

}  // namespace dezaz::meta::season
