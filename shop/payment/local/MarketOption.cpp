/*
 * Lets a build without DEZAZ_RELEASE act as one for another market, chosen on the command line, by
 * overwriting the loaded build configuration before the first scene.
 */
#include "shop/payment/local/MarketOption.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "engine/base/Strings.h"
#include "engine/host/Launch.h"
#include "engine/templates/Resources.h"

namespace dezaz::shop::payment {
namespace {

#ifndef DEZAZ_RELEASE
const CommandLineOption marketOption("--market", "NAME",
                                     "pay as a build for Bazaar, MYKET, Website, Fallback or ZarinpalSandBox");

const LaunchStep marketStep(LaunchPhase::BeforeFirstScene, [](Launch& launch) {
    if (!launch.commandLine.Has(marketOption)) return;
    const std::string name = launch.commandLine.Text(marketOption);
    const auto market = ParseEnum<data::MarketType>(name, LetterCase::Ignore);
    // Must precede the dereference below, since a name that matches no market leaves this empty.
    Expect(market, "There is no market named {}", name);
    PretendMarket(*market);
});
#endif

}  // namespace

void PretendMarket(data::MarketType market) {
    const auto build = Resources::Load<data::ApplicationMetaDataConfig>("Configuration/ApplicationMetaDataConfig");
    build->marketType = market;
    build->marketVerificationCodeName = ToLower(EnumName(market));
}

}  // namespace dezaz::shop::payment
