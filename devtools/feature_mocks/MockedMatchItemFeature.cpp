/*
 * Fills the match's catalogue with made-up items and later lets them be bought from the local
 * wallet. Initialize() hands the list to the match's own service, and Consume() looks an item up
 * by name in the container, so the catalogue has to be filled first.
 */
#include "devtools/feature_mocks/MockedMatchItemFeature.h"

#include "data/services/wallet/Wallet.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/items/MatchItemContainer.h"

namespace dezaz::devtools {

void MockedMatchItemFeature::Initialize(const std::vector<std::string>& emoteNames, int emotePrice) {
    std::vector<match::ConsumableMatchItem> items;
    items.emplace_back(match::ConsumableMatchItem::Terms{.id = 1,
                                                         .name = "speak10",
                                                         .type = match::MatchItemType::ExtraSpeechTime,
                                                         .costs = {{{1, "coin", 50}}},
                                                         .usageLimitationCount = 3,
                                                         .coupon = {{11, "speak10", 1}},
                                                         .extraTimeAmount = 10});
    // The emote's position gives both the item's and the coupon's number: the second emote has 1
    // in both.
    for (int id = 0; id < std::ssize(emoteNames); ++id) {
        const std::string& name = emoteNames[id];
        items.emplace_back(match::ConsumableMatchItem::Terms{
            .id = id, .name = name, .costs = {{{1, "coin", emotePrice}}}, .coupon = {{id, name, 1}}});
    }
    foundation::ServiceLocator::Find<match::MatchItemInitializerService>().InitializeMatchItems(std::move(items));
}

void MockedMatchItemFeature::Consume(std::string_view name) {
    auto* item = foundation::ServiceLocator::Find<match::MatchItemContainer>().RetrieveMatchItemWithWriteAccess(name);
    // A missing item, one that cannot be consumed and one without a price all end as null here.
    // Past the next line, item is therefore known to be set.
    const auto* price = item && item->CanConsume() ? match::FinalCurrencyForPurchasing(*item) : nullptr;
    if (!price) return;
    // For speak10 at its coin price this takes 50 coins.
    data::Wallet().Withdraw(price->GetName(), price->GetAmount());
    item->Consume();
    Log::Info("Notifying consuming match item : {} with currency {}", item->GetName(), price->GetName());
}

}  // namespace dezaz::devtools
