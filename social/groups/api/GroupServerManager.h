#pragma once

#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "social/groups/api/GroupEconomy.h"
#include "social/groups/api/GroupLevels.h"
#include "social/groups/api/GroupMessages.h"
#include "social/groups/api/Page.h"

namespace dezaz::social {

// The requests of groups. It keeps nothing. Exactly one of an operation's two callbacks runs; either may be empty.
class GroupServerManager final : public Object, public foundation::Service {
public:
    template <class Item>
    using OnList = Callback<const std::vector<Item>&>;
    template <class Item>
    using OnPage = Callback<const Page<Item>&>;
    using OnGroup = Callback<const GroupResponse&>;
    using OnLobby = Callback<const GroupLobby&>;
    // Gets the raw reply, unless the operation says otherwise.
    using OnRefused = Callback<const std::string&>;

    // These three hand their answer to StoreOpenGroup first. JoinGroup shows a refusal's message.
    void CreateGroup(const GroupCreationDto& group, OnGroup onComplete, OnRefused onFail);
    void RetrieveGroup(int id, OnGroup onComplete, OnRefused onFail);
    void JoinGroup(int groupId, OnGroup onComplete, OnRefused onFail);
    void MyGroups(OnList<GroupData> onComplete, Action onFail);
    void SearchByName(const std::string& groupName, OnList<GroupResponse> onComplete, Action onFail);
    void UpdateGroup(const UpdateGroupRequestDto& settings, Callback<const UpdateGroupDto&> onComplete, Action onFail);
    void DeleteGroup(int id, Action onComplete, Action onFail);
    void LeaveGroup(int groupId, Action onComplete, Action onFail);
    void GetGroupTypes(OnList<GroupType> onComplete, Action onFail);

    // What is empty is not sent. onFail gets the refusal's "message".
    void SendInviteToPlayer(int groupId, const std::string& velkorId, const std::string& mobileNumber,
                            Action onComplete, OnRefused onFail);
    void ReceivedInvitations(OnList<ReceivedInvitaitionDto> onComplete, Action onFail);
    // The invited player's answers. A refused acceptance is shown.
    void AcceptGroupRequest(int groupId, Action onComplete, Action onFail);
    void IgnoreGroupRequest(int groupId, Action onComplete, Action onFail);
    void GetGroupJoinRequests(int groupId, OnList<ChatUser> onComplete, Action onFail);
    void AcceptGroupjoinRequest(int groupId, int playerId, Action onComplete, Action onFail);
    void DeclineGroupjoinRequest(int groupId, int playerId, Action onComplete, Action onFail);

    // These three show how they ended.
    void PromoteMemberRole(int groupId, int playerId, Action onComplete, Action onFail);
    void DemoteMemberRole(int groupId, int playerId, Action onComplete, Action onFail);
    void KickMemberRole(int groupId, int playerId, Action onComplete, Action onFail);
    // onFail gets the refusal's "detail".
    void GiveNickName(const std::string& nickname, int playerId, int groupId, Action onComplete, OnRefused onFail);

    void ListChats(const RequestToLoadOlderMessagesGroup& page, Callback<const ChatHistoryModelGroup&> onComplete,
                   Action onFail);
    void GetGroupChatSummary(OnList<GroupChatSummaryDto> onComplete, Action onFail);
    void ReportMessageGroup(const std::string& messageId, Action onComplete, Action onFail);
    void DeleteMessageGroup(const std::string& messageId, int groupId, Action onComplete, Action onFail);

    void GetDonations(int page, OnPage<Donation> onComplete, Action onFail);
    void BuyGroupDonationItems(int groupId, int itemId, Action onComplete, Action onFail);
    void DonationHistoryRequest(int groupId, int page, OnPage<DonationHistoryModel> onComplete, Action onFail);
    void GetDonationLeaderboard(int groupId, OnList<GroupMemberLeaderboardDto> onComplete, Action onFail);
    void RetrieveGroupShopPackages(ShopPackageType type, OnList<GroupShopPackageModel> onComplete, Action onFail);
    // Gives a gift's id. No screen asks for it yet.
    void GetGroupGifts(Callback<const int&> onComplete, Action onFail);
    // Gives the group's whole inventory by priority. Shows a refusal.
    void BuyGroupShopPackage(int groupId, int itemId, OnList<GroupInventory> onComplete, Action onFail);

    void RetrieveLevelsConfiguration(Callback<const GroupLevelsConfiguration&> onComplete, Action onFail);
    // Each stores its ladder's highest position. LoadGroupLadder reads all pages.
    void RetrieveGroupLevels(int page, OnPage<data::GroupChunckResponse> onComplete, Action onFail);
    void RetrieveMembersLevels(int page, OnPage<data::MemberChunckResponse> onComplete, Action onFail);

    // Making, joining, starting and deleting a lobby are in meta/friendly/LobbyRequests.h.
    void GetLobbies(int groupId, OnList<GroupLobby> onComplete, Action onFail);
    void GetActiveMatches(int groupId, OnList<GroupLobby> onComplete, Action onFail);
    void RetrieveGroupLobby(int id, Action onComplete, Action onFail);
    void LobbyCanJoin(int id, OnLobby onComplete, OnRefused onFail);
    void AcceptLobbyInvite(int invitationId, Action onComplete, Action onFail);

    // The player's own, after something that he may have paid for.
    void UpdateWallet();
};

// The one in the service locator.
GroupServerManager& GroupServer();

}  // namespace dezaz::social
