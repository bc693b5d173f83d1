/*
 * Loads the plans and the wallet together and answers questions about them. Load gives both or
 * nothing, so an offer never shows prices without a known balance. The lookups search the loaded
 * lists and ask the server for nothing.
 */
#include "rooms/viewmodels/create/PlanOffer.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "rooms/app/ServiceContainer.h"
#include "rooms/service/LoadingOverlayPresenter.h"

namespace dezaz::rooms {

Task<std::optional<PlanOffer>> PlanOffer::Load() {
    // Lasts as long as the coroutine, so it ends on success and on failure alike.
    const LoadingOverlayPresenter::Scope overlay;
    try {
        PlanOffer offer;
        offer.plans = co_await Services().roomPlanService->GetPlans();
        offer.wallet = co_await Services().getWalletService->GetWallet();
        co_return offer;
    } catch (const std::exception& failure) {
        Log::Warning("[PlanOffer] The plans failed: {}", Log::OneLine(failure.what()));
    }
    Services().toast->Show("دریافت اطلاعات اتاق‌ها با خطا همراه شد.",
                           ToastType::Error);
    co_return std::nullopt;
}

// The first that fits, or null. It points into this offer's list and must not outlive it.
const PlanDetail* PlanOffer::NormalPlan() const {
    return FindIf(plans, [](const PlanDetail& plan) { return !plan.IsVip; });
}

const PlanDetail* PlanOffer::VipPlan() const {
    return FindIf(plans, [](const PlanDetail& plan) { return plan.IsVip; });
}

int PlanOffer::BalanceOf(std::string_view currency) const {
    // Case and outer spaces do not count, so " Gem " finds the gems. An entry that is not a gem
    // goes by "coin", and a currency that is not held gives 0.
    const WalletCurrency* held = FindIf(wallet, [name = ToLower(Trim(currency))](const WalletCurrency& entry) {
        return name == (entry.Type == CurrencyType::Gem ? "gem" : "coin");
    });
    return held ? held->Amount : 0;
}

std::string DurationLabel(const CurrencyDto& option) {
    // Without a text for the duration the amount stands in: 30 becomes "۳۰".
    return ToPersianDigits(IsBlank(option.Duration) ? ToText(option.Amount) : option.Duration);
}

}  // namespace dezaz::rooms
