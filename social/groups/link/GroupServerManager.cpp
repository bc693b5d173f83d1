/*
 * Turns calls about groups into HTTP requests and hands the parsed replies to the caller's
 * callbacks. Each method builds a link, picks a reader that turns the JSON into a typed value, and
 * sends the request with one handler for success and one for failure. Small adapters wrap those
 * handlers to store what was fetched, show a toast or pull one member out of a refusal. Replies
 * that carry a whole group also pass through StoreOpenGroup, so the data fields of the open group
 * are renewed before the caller hears of it.
 */
#include "social/groups/api/GroupServerManager.h"

#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/StableSort.h"
#include "engine/base/Strings.h"
#include "foundation/app/ApplicationEvents.h"
#include "foundation/app/EventManager.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/hub/link/SocialRequest.h"

namespace dezaz::social {

namespace {

using enum server::HTTPRequestType;
using foundation::Toast;

// The action brings its own trailing slash and any query. GroupLink(7) gives
// "/api/social/group/7/", and GroupLink(7, "leave/") gives "/api/social/group/7/leave/".
std::string GroupLink(int groupId, std::string_view action = {}) {
    return Format("/api/social/group/{}/{}", groupId, action);
}

// The element type of the page is deduced from the reader's return type, so a reader and the
// OnPage callback it serves must agree on it. The count comes from the reply and is not the number
// of results on this page.
template <auto read>
auto ReadPage(const JsonNode& reply) {
    return Page<decltype(read(reply))>{NumberIn(reply, "count"), GetString(reply, "next"),
                                       ReadEach<read>(reply["results"])};
}

// The fields are stored before the caller is told, so a callback that reads them sees the new
// values. StoreOpenGroup skips a group that is not the open one, which is why any group reply can
// go through here.
auto Storing(GroupServerManager::OnGroup onComplete) {
    return [onComplete = std::move(onComplete)](const GroupResponse& group) {
        StoreOpenGroup(group);
        Call(onComplete, group);
    };
}

template <class Limit, class Level>
auto StoringLimit(GroupServerManager::OnPage<Level> onComplete) {
    // The limit is set before the callback runs and is one below the reply's count: 51 levels
    // store 50. A count of 0 or less stores -1, because the clamp comes before the subtraction.
    return [onComplete = std::move(onComplete)](const Page<Level>& page) {
        data::Field<Limit>().SetValue(std::max(page.Count, 0) - 1);
        Call(onComplete, page);
    };
}

// Gives the caller one member of the refusal instead of the raw reply. The key is kept as a bare
// pointer until the answer arrives, so pass a string literal.
auto WithMember(const char* key, GroupServerManager::OnRefused onFail) {
    return [key, onFail = std::move(onFail)](const std::string& reply) { Call(onFail, RefusalMember(reply, key)); };
}

// Takes a reply of whatever type and ignores it, so the same wrapper serves success and failure.
// Only the pointer to the text is kept, so the text must outlive the request, as the static texts
// do.
auto AfterToast(const char* text, Action action) {
    return [text, action = std::move(action)](const auto&) {
        Toast(text);
        Call(action);
    };
}

// For commands whose reply the caller doesn't need. Without a body argument an empty JSON object
// is sent.
void Post(std::string link, Action onComplete, Action onFail, JsonNode body = JsonNode::Object()) {
    MakeCommand(POST, std::move(link), std::move(body))->Send(Plainly(onComplete), Plainly(onFail));
}

// The player is nested under "user" in each join request; the rest of the entry is dropped.
ChatUser ReadJoinRequest(const JsonNode& node) {
    return ChatUser::Read(node["user"]);
}

int ReadGiftId(const JsonNode& reply) {
    return NumberIn(reply, "id");
}

// Both overrides come after Read, so whatever the reply holds for them is replaced. ActiveLobby
// marks these entries as matches in progress, since they share the GroupLobby type with the
// lobbies that GetLobbies returns.
GroupLobby ReadActiveMatch(const JsonNode& node) {
    GroupLobby lobby = GroupLobby::Read(node);
    lobby.match_type = 0;
    lobby.ActiveLobby = true;
    return lobby;
}

std::vector<GroupInventory> ReadInventory(const JsonNode& reply) {
    std::vector<GroupInventory> inventory = ReadList<GroupInventory::Read>(reply);
    // Lower priorities come first, and the stable sort keeps entries of equal priority in the
    // order of the reply. Priorities 2, 1, 2 become 1, 2, 2, with the first 2 still ahead of the
    // other.
    StableSort(inventory, std::less(), [](const GroupInventory& entry) { return entry.Type.Priority; });
    return inventory;
}

}  // namespace

PLAIN_INSTALLER(GroupServerManager_ServiceInstaller, GroupServerManager)

GroupServerManager& GroupServer() {
    // Looked up anew on each call, so the service must be installed before anything calls this.
    return foundation::ServiceLocator::Find<GroupServerManager>();
}

// A refusal is passed on as the raw reply, without a toast. CreateGroupBtn relies on that to tell
// a refusal with a "message" from a failure without one.
void GroupServerManager::CreateGroup(const GroupCreationDto& group, OnGroup onComplete, OnRefused onFail) {
    const JsonNode body{{"name", group.GroupName},
                        {"info", group.Info},
                        {"avatar_id", group.AvatarId},
                        {"player_ids", JsonNode::Array({group.PlayerIds.begin(), group.PlayerIds.end()})}};
    MakeRequest(POST, "/api/social/group/", GroupResponse::Read, body)->Send(Storing(onComplete), onFail);
}

// Fetching the open group also renews its stored admins, owner, wallet and discount. Fetching
// another group leaves those fields alone.
void GroupServerManager::RetrieveGroup(int id, OnGroup onComplete, OnRefused onFail) {
    MakeRequest(GET, GroupLink(id), GroupResponse::Read)->Send(Storing(onComplete), onFail);
}

void GroupServerManager::JoinGroup(int groupId, OnGroup onComplete, OnRefused onFail) {
    MakeRequest(GET, GroupLink(groupId, "send_join_request/"), GroupResponse::Read)
        ->Send(Storing(onComplete), [onFail](const std::string& reply) {
            // The server's own "message" is preferred, and RefusalText is the fallback when that
            // is missing or empty. The toast is shown here and the raw reply still goes to onFail,
            // so a caller that shows it too would tell the player twice.
            const std::string message = RefusalMember(reply, "message");
            Toast(message.empty() ? RefusalText(reply) : message);
            Call(onFail, reply);
        });
}

void GroupServerManager::MyGroups(OnList<GroupData> onComplete, Action onFail) {
    MakeRequest(GET, "/api/social/group/", ReadList<GroupData::Read>)->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::SearchByName(const std::string& groupName, OnList<GroupResponse> onComplete, Action onFail) {
    // The matches are read from the reply's "results", as one list without the count and next link
    // that ReadPage keeps.
    MakeRequest(GET, server::Link("/api/social/group/search/?name={}", groupName), ReadResults<GroupResponse::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::UpdateGroup(const UpdateGroupRequestDto& settings, Callback<const UpdateGroupDto&> onComplete,
                                     Action onFail) {
    // The reply is an UpdateGroupDto and not a whole group, so it can't go through Storing.
    // Applying the new settings is up to onComplete.
    MakeRequest(POST, GroupLink(settings.GroupId, "update_settings/"), UpdateGroupDto::Read, settings.Body())
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::DeleteGroup(int id, Action onComplete, Action onFail) {
    MakeCommand(DELETE, GroupLink(id))->Send(Plainly(onComplete), Plainly(onFail));
}

void GroupServerManager::LeaveGroup(int groupId, Action onComplete, Action onFail) {
    Post(GroupLink(groupId, "leave/"), onComplete, onFail);
}

void GroupServerManager::GetGroupTypes(OnList<GroupType> onComplete, Action onFail) {
    MakeRequest(GET, "/api/social/group/types/", ReadList<GroupType::Read>)->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::SendInviteToPlayer(int groupId, const std::string& velkorId, const std::string& mobileNumber,
                                            Action onComplete, OnRefused onFail) {
    // Only the identifiers that were given go into the body, so the server never gets an empty
    // one. With both given, both are sent; with neither, the body is an empty object.
    JsonNode body = JsonNode::Object();
    if (!velkorId.empty()) body.Set("velkor_id", velkorId);
    if (!mobileNumber.empty()) body.Set("mobile_number", mobileNumber);
    MakeCommand(POST, GroupLink(groupId, "invite/"), body)->Send(Plainly(onComplete), WithMember("message", onFail));
}

void GroupServerManager::ReceivedInvitations(OnList<ReceivedInvitaitionDto> onComplete, Action onFail) {
    MakeRequest(GET, "/api/social/group/received_invitations/", ReadList<ReceivedInvitaitionDto::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::AcceptGroupRequest(int groupId, Action onComplete, Action onFail) {
    MakeCommand(POST, GroupLink(groupId, "accept_invitation/"))
        ->Send(Plainly(onComplete), [onFail](const std::string& reply) {
            // Tries "message", then "detail", then the fixed text, so the toast has words even
            // when the reply holds neither member. The caller only learns that it failed, as the
            // reason has been shown by then.
            std::string reason = RefusalMember(reply, "message");
            if (reason.empty()) reason = RefusalMember(reply, "detail");
            Toast(reason.empty() ? GroupStaticTexts::CantJoinGroup : reason);
            Call(onFail);
        });
}

void GroupServerManager::IgnoreGroupRequest(int groupId, Action onComplete, Action onFail) {
    Post(GroupLink(groupId, "decline_invitation/"), onComplete, onFail);
}

void GroupServerManager::GetGroupJoinRequests(int groupId, OnList<ChatUser> onComplete, Action onFail) {
    MakeRequest(GET, GroupLink(groupId, "received_join_request/"), ReadList<ReadJoinRequest>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::AcceptGroupjoinRequest(int groupId, int playerId, Action onComplete, Action onFail) {
    // This endpoint and its decline twin get the player's id as text, whereas promote, demote and
    // kick send it as a number. Keep each form when changing these bodies.
    Post(GroupLink(groupId, "accept_join_request/"), onComplete, onFail, {{"requesting_player_id", ToText(playerId)}});
}

void GroupServerManager::DeclineGroupjoinRequest(int groupId, int playerId, Action onComplete, Action onFail) {
    Post(GroupLink(groupId, "decline_join_request/"), onComplete, onFail, {{"requesting_player_id", ToText(playerId)}});
}

void GroupServerManager::PromoteMemberRole(int groupId, int playerId, Action onComplete, Action onFail) {
    // Both outcomes are announced here before the caller's action runs, so callers only need to
    // update their view. The failure text is fixed and the server's reason is not shown. Demoting
    // and kicking work the same way.
    MakeCommand(POST, GroupLink(groupId, "promote/"), {{"player_id", playerId}})
        ->Send(AfterToast(GroupStaticTexts::PromotedMember, onComplete),
               AfterToast(GroupStaticTexts::CantPromoteMember, onFail));
}

void GroupServerManager::DemoteMemberRole(int groupId, int playerId, Action onComplete, Action onFail) {
    MakeCommand(POST, GroupLink(groupId, "demote/"), {{"player_id", playerId}})
        ->Send(AfterToast(GroupStaticTexts::DemotedMember, onComplete),
               AfterToast(GroupStaticTexts::CantDemoteMember, onFail));
}

void GroupServerManager::KickMemberRole(int groupId, int playerId, Action onComplete, Action onFail) {
    MakeCommand(POST, GroupLink(groupId, "kick/"), {{"player_id", playerId}})
        ->Send(AfterToast(GroupStaticTexts::KickedMember, onComplete),
               AfterToast(GroupStaticTexts::CantKickMember, onFail));
}

void GroupServerManager::GiveNickName(const std::string& nickname, int playerId, int groupId, Action onComplete,
                                      OnRefused onFail) {
    // The refusal is read from "detail" here, not from "message" as with invitations. The caller
    // gets an empty string when the reply has no such member.
    MakeCommand(POST, GroupLink(groupId, "set_nickname/"), {{"nickname", nickname}, {"member_id", ToText(playerId)}})
        ->Send(Plainly(onComplete), WithMember("detail", onFail));
}

void GroupServerManager::ListChats(const RequestToLoadOlderMessagesGroup& page,
                                   Callback<const ChatHistoryModelGroup&> onComplete, Action onFail) {
    // The offset is added only when it is set, so the first page goes without one. Group 7 with a
    // limit of 20 and no offset asks for "?group_id=7&limit=20&direction=previous". The limit must
    // stay behind the group id, since its part starts with "&".
    const std::string link = server::Link("/api/social/group/chat?group_id={}", page.group_id) +
                             (page.offset ? server::Link("&offset={}", *page.offset) : "") +
                             Format("&limit={}&direction=previous", page.limit);
    MakeRequest(GET, link, ChatHistoryModelGroup::Read)->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::GetGroupChatSummary(OnList<GroupChatSummaryDto> onComplete, Action onFail) {
    MakeRequest(GET, "/api/social/group/chat/summary/", ReadList<GroupChatSummaryDto::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::ReportMessageGroup(const std::string& messageId, Action onComplete, Action onFail) {
    MakeCommand(GET, server::Link("/api/social/group/chat/{}/report/", messageId))
        ->Send(Plainly(onComplete), Plainly(onFail));
}

void GroupServerManager::DeleteMessageGroup(const std::string& messageId, int groupId, Action onComplete,
                                            Action onFail) {
    // The message is named in the query together with its group, unlike a report, which puts the
    // message id in the path.
    MakeCommand(DELETE, server::Link("/api/social/group/chat/?message_ids={}&group_id={}", messageId, groupId))
        ->Send(Plainly(onComplete), Plainly(onFail));
}

void GroupServerManager::GetDonations(int page, OnPage<Donation> onComplete, Action onFail) {
    MakeRequest(GET, Format("/api/social/group/donation/?page={}", page), ReadPage<Donation::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::BuyGroupDonationItems(int groupId, int itemId, Action onComplete, Action onFail) {
    // The item goes in the path and the receiving group in the body, under "group"; the shop
    // purchase below uses "group_id" instead.
    Post(Format("/api/social/group/donation/{}/donate/", itemId), onComplete, onFail, {{"group", groupId}});
}

void GroupServerManager::DonationHistoryRequest(int groupId, int page, OnPage<DonationHistoryModel> onComplete,
                                                Action onFail) {
    // GroupLink only views the formatted action, but it copies the characters into the link it
    // returns before that temporary string is destroyed.
    MakeRequest(GET, GroupLink(groupId, Format("donation/history/?page={}", page)),
                ReadPage<DonationHistoryModel::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::GetDonationLeaderboard(int groupId, OnList<GroupMemberLeaderboardDto> onComplete,
                                                Action onFail) {
    MakeRequest(GET, GroupLink(groupId, "leaderboard/?offset=10/"), ReadList<GroupMemberLeaderboardDto::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::RetrieveGroupShopPackages(ShopPackageType type, OnList<GroupShopPackageModel> onComplete,
                                                   Action onFail) {
    // The enumerator's number goes into the query, so reordering ShopPackageType would change
    // which packages are asked for.
    MakeRequest(GET, Format("/api/social/group/shop_package/list_with_items/?type={}", static_cast<int>(type)),
                ReadList<GroupShopPackageModel::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::GetGroupGifts(Callback<const int&> onComplete, Action onFail) {
    // Only the reply's "id" is read, so the callback gets a single number.
    MakeRequest(GET, "/api/social/group/shop_package", ReadGiftId)->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::BuyGroupShopPackage(int groupId, int itemId, OnList<GroupInventory> onComplete,
                                             Action onFail) {
    // A successful purchase answers with the group's inventory, which ReadInventory sorts by
    // priority before the caller gets it.
    const auto request = MakeRequest(POST, Format("/api/social/group/shop_package/{}/buy/", itemId), ReadInventory,
                                     {{"group_id", groupId}});
    // The handler of a status runs before the common one.
    const auto reason = std::make_shared<const char*>(GroupStaticTexts::Error);
    // The shared reason starts as the general error and is replaced when one of these two statuses
    // comes back. A 402 toasts the missing funds, a 403 the missing privileges, and a 500 leaves
    // the general text.
    request->AddSpecificStatus({402, ""}, [reason](const auto&) { *reason = GroupStaticTexts::GroupInsufficienFunds; });
    request->AddSpecificStatus({403, ""}, [reason](const auto&) { *reason = GroupStaticTexts::GroupPrivilegesNeeded; });
    // The toast wrapper is built inside the handler, because the reason has to be read after the
    // status handlers have run. Building it while sending would always capture the general error.
    request->Send(onComplete, [=](const std::string& reply) { AfterToast(*reason, onFail)(reply); });
}

void GroupServerManager::RetrieveLevelsConfiguration(Callback<const GroupLevelsConfiguration&> onComplete,
                                                     Action onFail) {
    MakeRequest(GET, "/api/social/group/level/configuration/", GroupLevelsConfiguration::Read)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::RetrieveGroupLevels(int page, OnPage<data::GroupChunckResponse> onComplete, Action onFail) {
    // Each page that arrives also sets the levels limit from the count in the reply. Member levels
    // do the same with a limit field of their own.
    MakeRequest(GET, Format("/api/social/group/level/?page={}", page), ReadPage<ReadGroupLevel>)
        ->Send(StoringLimit<data::LevelsLimit>(onComplete), Plainly(onFail));
}

void GroupServerManager::RetrieveMembersLevels(int page, OnPage<data::MemberChunckResponse> onComplete, Action onFail) {
    MakeRequest(GET, Format("/api/social/group_member/level/?page={}", page), ReadPage<ReadMemberLevel>)
        ->Send(StoringLimit<data::MemberLevelsLimit>(onComplete), Plainly(onFail));
}

void GroupServerManager::GetLobbies(int groupId, OnList<GroupLobby> onComplete, Action onFail) {
    MakeRequest(GET, Format("/api/group_lobby/?group={}", groupId), ReadResults<GroupLobby::Read>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::GetActiveMatches(int groupId, OnList<GroupLobby> onComplete, Action onFail) {
    // This reader makes the difference to GetLobbies: it flags each entry as active, while the
    // element type stays the same.
    MakeRequest(GET, Format("/api/match/group/active_match?group={}", groupId), ReadResults<ReadActiveMatch>)
        ->Send(onComplete, Plainly(onFail));
}

void GroupServerManager::RetrieveGroupLobby(int id, Action onComplete, Action onFail) {
    // The reply's content is dropped, so the caller learns only whether the request succeeded.
    MakeCommand(GET, Format("/api/group_lobby/{}", id))->Send(Plainly(onComplete), Plainly(onFail));
}

void GroupServerManager::LobbyCanJoin(int id, OnLobby onComplete, OnRefused onFail) {
    // Success brings the lobby as the server now describes it; a refusal arrives raw, for the
    // caller to show.
    MakeRequest(POST, Format("/api/group_lobby/{}/can_join/", id), GroupLobby::Read)->Send(onComplete, onFail);
}

void GroupServerManager::AcceptLobbyInvite(int invitationId, Action onComplete, Action onFail) {
    Post(Format("/api/lobby/invitation/{}/accept/", invitationId), onComplete, onFail);
}

void GroupServerManager::UpdateWallet() {
    // The profile event goes out only after a successful refresh, so listeners don't redraw with
    // old amounts. A failure is just logged, and callers get no signal of either outcome.
    data::RefreshWalletAndAnnounce([] { foundation::Events().Propagate(foundation::UserProfileWasUpdated(), nullptr); },
                                   [] { Log::Info("Failed T Get Wallet Datas"); });
}

}  // namespace dezaz::social
