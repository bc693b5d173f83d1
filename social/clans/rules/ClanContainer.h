#pragma once

#include "engine/base/Object.h"
#include "engine/base/Signal.h"
#include "foundation/app/GameEvent.h"
#include "foundation/locator/Service.h"
#include "social/clans/rules/ClanAction.h"
#include "social/clans/rules/ClanTerms.h"

namespace dezaz::social::clans {

// Raised after every load of the player's clan, and by whoever else learns that he has lost it.
struct UserClanState final : foundation::GameEvent {
    explicit UserClanState(bool doesUserHaveClan) : doesUserHaveClan(doesUserHaveClan) {}
    bool DoesUserHaveClan() const { return doesUserHaveClan; }

    bool doesUserHaveClan;
};

// The player's clan as it was last loaded, with what he has done to it since.
struct ClanState {
    // False until a load has told whether he has a clan.
    bool isKnown = false;
    std::optional<Clan> clan;
    // First pages, absent when they could not be had. The history also is when an action has added to it.
    std::optional<PaginatedData<ClanJoinRequest>> joinRequests;
    std::optional<PaginatedData<ClanAction>> history;
};

class ClanContainer final : public Object, public foundation::Service {
public:
    const Clan* RetrieveClan() const { return state.clan ? &*state.clan : nullptr; }
    // The player's own entry among the members; null without a clan.
    const Member* Membership() const;
    ClanRole GetUserClanRole() const;
    // Null when the clan has none.
    const ClanTag* GetClanTag() const;
    TagState GetTagState() const;
    int JoinRequestCount() const { return state.joinRequests ? state.joinRequests->total : 0; }

    ClanTerms terms;
    ClanState state;
    // An action has changed the state, or a load has failed to learn it.
    Signal<> changed;
};

// The emblems that a clan may choose from; none before the configuration has come.
struct ClanAssetManager final : Object, foundation::Service {
    std::vector<ClanAvatarAsset> initialAssets;
};

// The one in the service locator.
ClanContainer& Clans();

}  // namespace dezaz::social::clans
