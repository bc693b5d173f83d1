/*
 * Fetches the shop's settings, sections and package lists in coroutines and builds models from the
 * JSON. Settings, sections and currency packages are cached by feature version, rotational
 * packages as text in a scheduler, and in-match packages in a data field on top of the version
 * cache; limited offers and video availability go to the server on each call. The caches hold data
 * from the reply, not models, so each call builds its models anew. A failed request comes back as
 * a failed Result, while a bad record within a list is logged and left out.
 */
#include "shop/feature/catalogue/ShopRequesters.h"

#include "data/services/cache/FeatureLevelCacheScheduler.h"
#include "data/services/cache/FeatureVersionContainerService.h"
#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/store/RecordFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/request/Send.h"
#include "shop/feature/catalogue/LimitedOfferAdapter.h"
#include "shop/feature/catalogue/PackageAdapter.h"
#include "shop/feature/catalogue/ShopRequests.h"
#include "shop/legacy/VideoRequests.h"

namespace dezaz::shop::packages {
namespace {

using data::FeatureConfigType;
using foundation::ServiceLocator;

std::string MarketName() {
    return ServiceLocator::Find<data::ApplicationMetaDataContainer>().GetMetaDataConfig().marketVerificationCodeName;
}

// Returns the cached JSON if there is a current one, otherwise asks the server and caches a
// successful reply; a failure is not stored, so the next call tries again. The type alone is the
// cache key, and the arguments play no part in it. They are taken by value so that the coroutine
// owns them across its suspension.
template <class Request, class... Arguments>
Task<Result<JsonNode>> FetchByVersion(FeatureConfigType type, Arguments... arguments) {
    if (auto cached = data::FeatureConfigs().GetCurrent<JsonNode>(type)) co_return std::move(*cached);
    const auto reply = co_await server::Send<Request>(arguments...);
    if (!reply) co_return reply.GetFailure();
    data::FeatureConfigs().CacheFeatureConfig(type, reply->body);
    co_return reply->body;
}

// Builds the package that is paid for by watching a video. Only the reward's first item counts,
// and the look is found under the id written as text: reward 7 uses looks["7"]["fa"]. A missing
// item throws, and CreateSectionDto then skips this reward.
ShopPackageModel CreateAdPackage(const JsonNode& reward, const JsonNode& looks) {
    const JsonNode& item = reward["items"][0];
    const int id = reward["id"].AsInt();
    Expect(item.IsObject(), "The video package {} has no item", id);
    ShopPackageModel package(PackageKind::Currency);
    package.Add(GiftibiltyShopPackageAttribute{false});
    package.Add(ShopPackageIdAttribute{id});
    package.Add(ShopPackagePurchaseButtonAttribute{WatchAdCost{}});
    package.Add(ReadTheme(looks[ToText(id)]["fa"]));
    package.Add(ShopPackageItemsAttribute{{{.identifier = ToLower(item["currency"]["name"].AsString()),
                                            .amount = item["amount"].AsInt(),
                                            .url = item["image_url"].AsString()}}});
    return package;
}

// Ignores case, and treats any state it does not know as Unavailable, so a new state from the
// server closes the section rather than opening it.
SectionStatus CreateSectionStatus(const std::string& state) {
    if (EqualsIgnoringCase(state, "enabled")) return SectionStatus::Available;
    return EqualsIgnoringCase(state, "coming_soon") ? SectionStatus::ComingSoon : SectionStatus::Unavailable;
}

ShopSectionDto CreateSectionDto(const JsonNode& record) {
    const JsonNode& config = record["config"]["fa"];
    const JsonNode& images = config["images"];
    // Throws before anything is built, which makes RequestShopSections drop the whole section.
    Expect(config.IsObject(), "A section of the shop has no Persian texts");
    ShopSectionDto section{.slug = record["slug"].AsString(),
                           .priority = record["priority"].AsInt(),
                           .title = config["texts"]["section_title"].AsString(),
                           .icon = images["selected_icon_url"].AsString(),
                           .deactiveIcon = images["deselected_icon_url"].AsString(),
                           .backgroundImage = images["selected_background_image"].AsString(),
                           .deactiveBackgroundImage = images["deselected_background_image"].AsString(),
                           .sectionStatus = CreateSectionStatus(record["state"].AsString()),
                           .packagesCount = record["package_count"].AsInt()};
    for (const JsonNode& reward : record["ad_rewards"].Items()) {
        // Guarded one by one, so a broken reward costs the section that reward and not its other
        // contents.
        RunLoggingFailure([&] { section.adsShopPackages.push_back(CreateAdPackage(reward, record["ad_config"])); });
    }
    return section;
}

// Expects the reduced copy that RequestRotationalShopPackages makes, not the server's reply, whose
// keys differ. A rotation time that cannot be parsed becomes a default DateTime, and the packages
// are still returned.
RotationalShopPackagesData CreateRotationalData(const JsonNode& copy) {
    return {CreateShopPackageModels(copy["ShopPackages"].Items(), PackageSource::Catalogue),
            DateTime::Parse(copy["nextRotate"].AsString()).value_or(DateTime())};
}

}  // namespace

Task<Result<JsonNode>> RequestShopConfiguration() {
    return FetchByVersion<ShopCommonConfigurationGetterRequest>(FeatureConfigType::ShopConfiguration);
}

Task<Result<std::vector<ShopSectionDto>>> RequestShopSections() {
    const auto reply = co_await FetchByVersion<ShopSectionsGetterRequest>(FeatureConfigType::ShopSections);
    if (!reply) co_return reply.GetFailure();
    std::vector<ShopSectionDto> sections;
    // Sections stay in the order of the reply; their priority is copied but not applied here.
    for (const JsonNode& record : (*reply)["results"].Items())
        RunLoggingFailure([&] { sections.push_back(CreateSectionDto(record)); });
    co_return sections;
}

Task<Result<ShopPackages>> RequestCurrencyShopPackages() {
    // The market's name goes into the request but not into the cache key, so a cached list is
    // returned without comparing markets.
    const auto reply = co_await FetchByVersion<CurrencyShopPackagesGetterRequest>(
        FeatureConfigType::ShopCurrencyPackages, MarketName());
    if (!reply) co_return reply.GetFailure();
    co_return CreateShopPackageModels(reply->Items(), PackageSource::Catalogue);
}

Task<Result<RotationalShopPackagesData>> RequestRotationalShopPackages() {
    constexpr const char* cacheKey = "rotational_shop_packages_data_cache";
    const auto [isCurrent, text] =
        ServiceLocator::Find<data::FeatureLevelCacheScheduler>().ShouldUseCachedDataAndIfYesIncludeDataInResponse(
            cacheKey);
    // A cached text that does not parse leads on to the request below, so a damaged entry costs a
    // round trip and not an error.
    if (const Result<JsonNode> cached = JsonNode::Parse(isCurrent ? text : "")) co_return CreateRotationalData(*cached);

    const auto reply = co_await server::Send<RotationalShopPackagesGetterRequest>(MarketName());
    if (!reply) co_return reply.GetFailure();
    // Keeps just the two values that CreateRotationalData needs, under the keys it reads, so that
    // fresh and cached data take the same path.
    const JsonNode copy{{"ShopPackages", reply->body["packages"]},
                        {"nextRotate", reply->body["info"]["next_rotation"]}};
    ServiceLocator::Find<data::FeatureLevelCacheScheduler>().ScheduleCacheWithATimespan(TimeSpan::FromSeconds(1),
                                                                                        cacheKey, copy.Dump());
    co_return CreateRotationalData(copy);
}

Task<Result<InGameShopModel>> RequestInGameShopPackages() {
    auto& ofThisMatch = data::Field<data::InGameShopPerGameplayCachedResponseData>();
    // Once the field is set, neither the version cache nor the server is asked again until
    // something clears it. A failed request leaves it unset, so the next call can retry.
    if (!ofThisMatch.value) {
        const auto reply = co_await FetchByVersion<InGameShopPackagesGetterRequest>(FeatureConfigType::InGameShop);
        if (!reply) co_return reply.GetFailure();
        ofThisMatch.SetValue(data::InGameShopPackageDto{(*reply)["status"].AsString(), (*reply)["packages"].Items()});
    }
    // A shop that is not enabled still returns its packages, and the caller has to look at the
    // flag. The status must match in case, unlike a section's state.
    co_return InGameShopModel{CreateShopPackageModels(ofThisMatch.value->ShopPackages, PackageSource::InMatch),
                              ofThisMatch.value->Status == "ENABLED"};
}

Task<Result<ShopPackages>> RequestLimitedOfferShopPackages() {
    const auto reply = co_await server::Send<LimitedOfferShopPackageGetterRequest>();
    if (!reply) co_return reply.GetFailure();
    co_return CreateShopPackageModels(reply->body.Items(), PackageSource::LimitedOffer);
}

Task<Result<WatchAdCost>> RequestWatchVideoAvailability() {
    const auto reply = co_await server::Send<legacy::SeeIfYouCanWatchAdRequest>();
    if (!reply) co_return reply.GetFailure();
    // The count is forced to 0 when no video is available, whatever number the reply holds, while
    // the next available time is passed on either way.
    co_return WatchAdCost{reply->IsAdAvailable() ? reply->GetAdsCount() : 0, reply->GetNextAvailableAdTime()};
}

}  // namespace dezaz::shop::packages
