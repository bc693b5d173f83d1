#pragma once

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "engine/json/JsonNode.h"
#include "social/clans/rules/ClanAction.h"
#include "social/clans/rules/ClanResult.h"

namespace dezaz::social::clans {

// Reading. A failure's message is what the request's failure callback got.
template <class Item>
using PageTask = Task<Result<PaginatedData<Item>>>;

Task<Result<JsonNode>> RequestToGetInventory();
Task<Result<Clan>> RequestToGetMyClan();
Task<Result<Clan>> RequestToGetOthersClan(int clanId);
Task<Result<ClanTag>> RequestGetPlayerTag();
PageTask<Clan> RequestToGetSuggestedClans(int page);
PageTask<Clan> RequestToGetSearchedClans(const std::string& query, int page);
PageTask<ClanTag> RequestToGetReleasedTags(const std::string& query, int page);
// The screens take the members from the clan itself.
PageTask<Member> RequestToGetClanMembers();
PageTask<ClanJoinRequest> RequestToGetClanJoinRequests(int page);
PageTask<ClanAction> RequestToGetClanActionsHistory(int page);

// Whether the server has said no, as against not having been reached or understood.
bool IsRefusal(std::string_view failureText);

// Changing.
struct RequesterResult {
    explicit operator bool() const { return !failure; }

    std::optional<ClanResult> failure;
    // Only where an operation names one.
    JsonNode reply;
};
using ChangeTask = Task<RequesterResult>;

// The reply is the clan.
ChangeTask RequestToCreateClan(const std::string& name, ClanMemberAdditionPolicy policy);
ChangeTask RequestToEditClanName(int clanId, const std::string& newName);
ChangeTask RequestToChangeMemberAdditionPolicy(int clanId, ClanMemberAdditionPolicy policy);
// Looks the avatar up in the clan's inventory and selects that entry.
ChangeTask RequestToChangeClanCosmetics(int assetId);
ChangeTask RequestToDisbandClan(int clanId);
ChangeTask RequestToJoinClan(int clanId);
ChangeTask RequestToCreateJoinRequest(int clanId);
ChangeTask RequestToLeaveClan(int clanId);
ChangeTask RequestToKickMember(int membershipId);
ChangeTask RequestToTransferOwnership(int clanId, int membershipId);
// The reply has the new "member".
ChangeTask RequestToAcceptJoinRequest(int requestId);
ChangeTask RequestToDeclineJoinRequest(int requestId);
// The reply is the tag.
ChangeTask RequestToSubmitTag(int tagTypeId, const std::string& name);
ChangeTask RequestToExtendTag(int tagId, int extensionId);
ChangeTask RequestToRenewTag(int tagId, int extensionId);
ChangeTask RequestToRelinquishTag(int tagId);
ChangeTask RequestToChangeTagAppearance(bool isTagHidden);

}  // namespace dezaz::social::clans
