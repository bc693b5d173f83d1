#pragma once

#include <functional>
#include <set>

#include "engine/async/Task.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "social/clans/rules/ClanAction.h"
#include "social/clans/rules/ClanResult.h"
#include "social/clans/rules/ClanTerms.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::social::clans {

struct RequesterResult;

// All that a player can do to a clan. Every task ends with a result; price and state change only after the server's
// yes.
class ClanActorService final : public Object, public foundation::Service {
public:
    using Run = Task<ClanResult>;

    Run CreateClan(const std::string& name, const ClanAvatarAsset& avatar, ClanMemberAdditionPolicy policy);
    // The clan itself comes with the next load.
    Run JoinClan(int clanId, ClanMemberAdditionPolicy policy);
    Run LeaveClan();
    Run DisbandClan();

    Run KickMember(int membershipId);
    Run TransferOwnership(int membershipId);
    Run AcceptJoinRequest(int requestId);
    Run DeclineJoinRequest(int requestId);

    // The price of this one and of RenewTag is left to the server.
    Run ChangeClanName(const std::string& newName);
    Run ChangePolicy(ClanMemberAdditionPolicy policy);
    Run ChangeClanCosmetic(const ClanAvatarAsset& avatar);

    Run SubmitTag(const std::string& name);
    Run ExtendTag();
    Run RenewTag();
    Run RelinquishTag();

private:
    struct Plan {
        ClanActionKind kind;
        // Runs of one kind overlap only when they are about different things.
        int subject = 0;
        std::optional<Cost> price;
        std::function<Task<RequesterResult>()> request;
        std::function<void(const JsonNode& reply)> apply;
        ClanOutcome success = ClanOutcome::Succeed;
    };

    Run Perform(Plan plan);

    std::set<std::pair<ClanActionKind, int>> running_;
};

// The one in the service locator.
ClanActorService& Actors();

}  // namespace dezaz::social::clans
