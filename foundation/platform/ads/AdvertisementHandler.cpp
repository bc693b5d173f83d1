/*
 * Gets the ad policy from the server, builds the networks it names and passes each showing to the
 * current one. The first Initialize only sends the request; the answer, good or bad, calls
 * Initialize again, which then sets up from the stored fields. prioritizedServices gives the order
 * and currentServiceIndex the place in it, while adServices owns the networks. After each showing
 * SwitchAdService chooses the next network and loads ads where they are lacking.
 */
#include "foundation/platform/ads/AdvertisementHandler.h"

#include "data/store/DataFields.h"
#include "engine/base/Bind.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/platform/ads/AdPolicyRequest.h"
#include "foundation/platform/ads/AdiveryAdService.h"
#include "foundation/platform/ads/TapsellAdService.h"

namespace dezaz::foundation {
namespace {

using AdServiceType = AdvertisementHandler::AdServiceType;

std::vector<AdServiceType> NetworksNamed(const std::vector<std::string>& names) {
    // No names at all still gives one network, so the handler has something to show ads with.
    if (names.empty()) return {AdServiceType::Adivery};
    std::vector<AdServiceType> types;
    for (const std::string& name : names) {
        // A name other than Tapsell counts as Adivery, so {"Unheard", "Tapsell"} gives Adivery,
        // Tapsell.
        types.push_back(name == "Tapsell" ? AdServiceType::Tapsell : AdServiceType::Adivery);
    }
    return types;
}

AdServicePolicy PolicyNamed(std::string_view name) {
    if (name == "Sequential") return AdServicePolicy::Sequential;
    return name == "Random" ? AdServicePolicy::Random : AdServicePolicy::Failover;
}

std::shared_ptr<IAdManagerService> CreateNetwork(AdServiceType type) {
    if (type == AdServiceType::Tapsell) return std::make_shared<TapsellAdService>();
    return std::make_shared<AdiveryAdService>();
}

void StoreAdPolicy(const AdPolicyResponse::AdPolicyConfigModel& model) {
    using namespace data;
    // An empty policy keeps the stored one, but the lists are replaced even when empty, and
    // NetworksNamed then reads them as Adivery.
    if (!model.policy.empty()) Field<AdPolicyConfig>().SetValue(model.policy);
    Field<AdServicesConfig>().SetValue(model.serviceTypes);
    Field<AdServicesPriorityConfig>().SetValue(model.priorityList);
}

}  // namespace

PLAIN_INSTALLER(AdvertisementHandler_ServiceInstaller, AdvertisementHandler)

void AdvertisementHandler::Initialize() {
    using namespace data;
    // The rest runs when the request has been answered.
    if (!isHaveConfig) return GetAdNetworkPolicy();
    SetupAdvertisementHandler({.ServiceTypes = NetworksNamed(Field<AdServicesConfig>().value),
                               .PriorityList = NetworksNamed(Field<AdServicesPriorityConfig>().value),
                               .Policy = PolicyNamed(Field<AdPolicyConfig>().value)});
    for (const auto& [type, network] : adServices) network->Initialize();
}

void AdvertisementHandler::GetAdNetworkPolicy() {
    const auto goOn = [this] {
        // Set before Initialize is called, or that call would send the request again.
        isHaveConfig = true;
        Initialize();
    };
    const auto onSucceed = [goOn](const AdPolicyResponse& response) {
        if (response.adPolicyConfigModel) StoreAdPolicy(*response.adPolicyConfigModel);
        goOn();
    };
    // A failure goes on with whatever the fields hold, and the policy is not asked for again by
    // this handler.
    const auto onFailure = [goOn](const std::string&) {
        Log::Error("Couldn't Get Ad Network Policy !");
        goOn();
    };
    std::make_shared<AdPolicyRequest>()->SendRequest(Bind(this, onSucceed), Bind(this, onFailure));
}

void AdvertisementHandler::SetupAdvertisementHandler(const AdServiceConfig& config) {
    adServices.clear();
    for (const AdServiceType type : config.ServiceTypes) {
        // NetworkOf searches the list being built, so a network named twice is created once.
        if (!NetworkOf(type)) adServices.emplace_back(type, CreateNetwork(type));
    }
    // The server's two lists may disagree.
    prioritizedServices = config.PriorityList;
    // A priority without a network would make CurrentNetwork null. With services {Tapsell} and
    // priorities {Adivery} nothing is left, and the order falls back to {Tapsell}.
    std::erase_if(prioritizedServices, [this](AdServiceType type) { return !NetworkOf(type); });
    if (prioritizedServices.empty()) prioritizedServices = config.ServiceTypes;
    policy = config.Policy;
    currentServiceIndex = 0;
    // Comes last, since PrepareAd looks up the current network through the order and index set
    // above.
    PrepareAd(AdType::Shop);
    PrepareAd(AdType::LuckyWheel);
}

void AdvertisementHandler::PrepareAd(AdType adType) {
    Log::Info("PrepareAd {}", EnumName(adType));
    // Other networks are filled only once the current one has nothing; then each that lacks the ad
    // is asked.
    if (IsAdReady(adType)) return;
    for (const auto& [type, network] : adServices) {
        if (!network->IsAdAvailable(adType)) network->PrepareAd(adType);
    }
}

bool AdvertisementHandler::IsAdReady(AdType adType) const {
    // The emptiness test must come first: without networks there is no priority to index.
    return !adServices.empty() && CurrentNetwork()->IsAdAvailable(adType);
}

bool AdvertisementHandler::IsAdAvailable(AdType adType) {
    // One switch is tried, not a search through all networks. It also starts loading, and a
    // Tapsell ad counts as available while it loads, so the second look can succeed at once.
    if (!IsAdReady(adType)) SwitchAdService(adType);
    return IsAdReady(adType);
}

void AdvertisementHandler::ShowAdIfAvailable(AdType adType, Action onAdSeenCompletely, Action onAdSeenNotCompletely,
                                             Action onAdNotAvailable) {
    if (IsAdAvailable(adType)) {
        CurrentNetwork()->ShowAdIfAvailable(adType, std::move(onAdSeenCompletely), std::move(onAdSeenNotCompletely),
                                            std::move(onAdNotAvailable));
    } else {
        Call(onAdNotAvailable);
    }
    // Runs whether or not an ad was shown, so the used or missing ad is asked for again.
    SwitchAdService(adType);
}

void AdvertisementHandler::SwitchAdService(AdType LastAdTypeCalled) {
    if (adServices.size() > 1) {
        if (policy == AdServicePolicy::Random) {
            // The draw counts adServices, but the index is into prioritizedServices, which may be
            // shorter. With two networks and one priority, a 1 is brought back to 0 below.
            currentServiceIndex = Random::Range(0, static_cast<int>(adServices.size()));
        } else if (policy == AdServicePolicy::Sequential || !IsAdReady(LastAdTypeCalled)) {
            ++currentServiceIndex;
        }
        if (currentServiceIndex >= std::ssize(prioritizedServices)) currentServiceIndex = 0;
    }
    PrepareAd(LastAdTypeCalled);
}

AdvertisementHandler::Network AdvertisementHandler::NetworkOf(AdServiceType type) const {
    for (const auto& [itsType, network] : adServices) {
        if (itsType == type) return network;
    }
    return nullptr;
}

AdvertisementHandler::Network AdvertisementHandler::CurrentNetwork() const {
    // Needs a non-empty order; SetupAdvertisementHandler leaves only types in it that have a
    // network.
    return NetworkOf(prioritizedServices[currentServiceIndex]);
}

}  // namespace dezaz::foundation
