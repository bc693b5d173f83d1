/*
 * Fetches the general clan terms and the player's own clan, and stores both in the ClanContainer.
 * The base data request clears the clan state and loads only the terms; the data request fills the
 * state and then announces it. Both raise newestLoad_, by which a clan load that was overtaken
 * while waiting knows not to store its result.
 */
#include "social/clans/server/ClanLoader.h"

#include "data/services/cache/ServerDocuments.h"
#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Log.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanDataAdapter.h"
#include "social/clans/server/ClanRequests.h"

namespace dezaz::social::clans {

namespace {

// The server says "no clan" by refusing. Silence says nothing, and leaves the state unknown.
ClanState StateAfterFailure(const std::string& failureText) {
    // A refusal gives a known state without a clan; any other failure gives an unknown one, which
    // LoadAndPublish does not store.
    return {.isKnown = IsRefusal(failureText)};
}

Task<ClanState> FetchClanState(std::optional<PaginatedData<ClanJoinRequest>> knownRequests) {
    const Result<JsonNode> inventory = co_await RequestToGetInventory();
    if (!inventory) co_return StateAfterFailure(inventory.Message());
    const Result<Clan> clan = co_await RequestToGetMyClan();
    if (!clan) co_return StateAfterFailure(clan.Message());
    ClanState state{.isKnown = true, .clan = *clan};
    // The inventory decides the avatar, whatever the clan's own record gave.
    state.clan->avatar = ShownAvatarOf(*inventory);

    // From here on a failed result no longer costs the player his clan; each of the three has its
    // own fallback below.
    const auto requestsTask = RequestToGetClanJoinRequests(1);
    const auto historyTask = RequestToGetClanActionsHistory(1);
    const auto tagTask = RequestGetPlayerTag();
    const auto requests = co_await requestsTask;
    const auto history = co_await historyTask;
    const auto tag = co_await tagTask;
    // A refusal leaves an empty page, while any other failure keeps the requests known before this
    // load.
    if (requests) {
        state.joinRequests = *requests;
    } else {
        // Only the leader may see them.
        state.joinRequests = IsRefusal(requests.Message()) ? PaginatedData<ClanJoinRequest>() : knownRequests;
    }
    if (history) state.history = *history;
    // A refusal clears the tag; after any other failure the one from the clan's record stays.
    if (tag) {
        state.clan->tag = *tag;
    } else if (IsRefusal(tag.Message())) {
        state.clan->tag.reset();
    }
    co_return state;
}

void OfferAvatarsOf(const JsonNode& configuration) {
    auto& offered = foundation::ServiceLocator::Find<ClanAssetManager>().initialAssets;
    // Emptied first, so that a repeated load does not offer the same avatars twice.
    offered.clear();
    for (const JsonNode& asset : configuration["initial_assets"].Items()) {
        if (const auto avatar = CreateClanAsset(asset)) offered.push_back(*avatar);
    }
}

}  // namespace

void ClanLoader::SendClanBaseDataRequest(Action onComplete, Action onFailure) {
    // Every start-up may be that of another account.
    ++newestLoad_;
    // With the counter already raised, a load still under way cannot put the former clan back into
    // this empty state.
    Clans().state = {};
    data::ReportOutcome(LoadTerms(), std::move(onComplete), std::move(onFailure));
}

void ClanLoader::SendClanDataRequest(Action onComplete, Action onFailure) {
    LoadAndPublish(std::move(onComplete), std::move(onFailure));
}

Task<> ClanLoader::LoadTerms() {
    using enum data::FeatureConfigType;
    if (!data::AreClansActive()) co_return;
    ClanTerms terms;
    // Only the configuration may be missing. An error from a later fetch leaves this function
    // before the last line, so the container keeps its former terms whole.
    try {
        const JsonNode configuration = co_await data::FetchObject("/v1/api/clan/configuration/", ClanConfigurationData);
        ApplyConfiguration(configuration, terms);
        OfferAvatarsOf(configuration);
    } catch (const Error& failure) {
        Log::Warning("[Clans] Going on without a configuration. {}", failure.what());
    }
    ApplyClanTypes(co_await data::FetchList("/v1/api/clan/type/", ClanTypeData), terms);
    ApplyTagTypes(co_await data::FetchObject("/v1/api/clan/tag/type/", TagTypeData), terms);
    for (auto& [letterCount, type] : terms.tagTypeByLetterCount) {
        // ApplyTagTypes lets in only lengths 2 and 3, so anything but 2 is 3 here.
        const auto cachedAs = letterCount == 2 ? TwoLetterTagTypeExtensionData : ThreeLetterTagTypeExtensionData;
        const std::string link = Format("/v1/api/clan/tag/type/{}/extension/", type.id);
        type.extension = FirstExtensionOf(co_await data::FetchObject(link, cachedAs));
    }
    Clans().terms = std::move(terms);
}

Task<> ClanLoader::LoadAndPublish(Action onComplete, Action onFailure) {
    if (!data::AreClansActive()) co_return Call(onComplete);
    const int load = ++newestLoad_;
    const ClanState fetched = co_await FetchClanState(Clans().state.joinRequests);
    // If load 2 starts while load 1 is waiting, load 1 comes back to find 2 in newestLoad_ and
    // stores and announces nothing, though its callback still runs.
    if (load == newestLoad_) {
        ClanContainer& clans = Clans();
        // An unknown outcome does not wipe a state learned earlier; that one is kept and announced
        // again.
        if (fetched.isKnown) clans.state = fetched;
        if (clans.state.isKnown) {
            foundation::Events().Propagate(UserClanState(clans.state.clan.has_value()), this);
        } else {
            clans.changed.Emit();
        }
    }
    // This goes by the load's own fetch, so a player without a clan gets onFailure even when the
    // server answered clearly.
    Call(fetched.clan ? onComplete : onFailure);
}

}  // namespace dezaz::social::clans
