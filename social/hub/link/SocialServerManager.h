#pragma once

#include "engine/base/Action.h"
#include "engine/base/Object.h"
#include "foundation/locator/Service.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz::social {

// The requests of friends and private chats. It keeps nothing. Either callback may be empty.
class SocialServerManager final : public Object, public foundation::Service {
public:
    // Gets the raw reply.
    using OnRefused = Callback<const std::string&>;

    void GetFriendsFromServer(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail);
    void GetRecentlyPlaymate(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail);
    void GetFriendRequests(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail);
    // Any of the three names the player; those that are empty are not sent.
    void AddFriend(Action onRequestComplete, OnRefused onRequestFail, const std::string& playerId,
                   const std::string& velkorId, const std::string& mobileNumber);
    // This one and Unfriend show the server's words for the refusals that they know.
    void AcceptFriendRequest(Callback<const SocialUsersDataStructure&> onRequestComplete, Action onRequestFail,
                             int requestId);
    void IgnoreFriendRequest(Action onRequestComplete, Action onRequestFail, int requestId);
    void Unfriend(Action onRequestComplete, OnRefused onRequestFail, int friendId);

    void GetConversations(Callback<const std::vector<ChatUser>&> onRequestComplete, Action onRequestFail);
    // Only the chats with unread messages.
    void GetSummary(Callback<const std::vector<GetSummaryDto>&> onRequestComplete, Action onRequestFail);
    void ListChats(Callback<const ChatHistoryModel&> onRequestComplete, Action onRequestFail,
                   const RequestToLoadOlderMessages& page);
    void ReadChats(Action onRequestComplete, Action onRequestFail, const std::vector<std::string>& chatIds);
    void ReportChat(Action onRequestComplete, Action onRequestFail, const std::string& id);
    void DeleteConversation(Action onRequestComplete, Action onRequestFail, int contact);
};

// The one in the service locator.
SocialServerManager& SocialServer();

}  // namespace dezaz::social
