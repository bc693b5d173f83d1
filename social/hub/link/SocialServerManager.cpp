/*
 * Sends the requests for friends and private chats and hands the typed replies to the caller's
 * callbacks. Each method combines an HTTP method and a path with a reader, or with none where just
 * success matters. The small readers at the top fix which part of an entry is the player and which
 * key holds the status. Lists are not kept or updated here, so after a change the caller has to
 * fetch them again. A failure callback of type Action is wrapped in Plainly and loses the reply's
 * text, while an OnRefused one receives it.
 */
#include "social/hub/link/SocialServerManager.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/locator/ServiceLocator.h"
#include "social/hub/link/SocialRequest.h"
#include "social/hub/popups/Popup_SocialMessage.h"

namespace dezaz::social {

namespace {

using server::HTTPRequestType;
using server::Link;

// The entry is the player itself, so one node serves as both. ReadList calls its reader with a
// single argument, which is why such wrappers are needed.
SocialUsersDataStructure ReadListedPlayer(const JsonNode& node) {
    return SocialUsersDataStructure::Read(node, node, "status");
}

// The id is the request's, the one that accepting and ignoring take, while the profile is the
// sender's. No status key is named, since a request has no status to read.
SocialUsersDataStructure ReadFriendRequest(const JsonNode& node) {
    return SocialUsersDataStructure::Read(node, node["sender"], {});
}

// An accepted request comes back as a friendship. Its id is read from the outer object and not
// from second_player, so the new friend is known by profile.ID.
SocialUsersDataStructure ReadFriendship(const JsonNode& node) {
    return SocialUsersDataStructure::Read(node, node["second_player"], "state");
}

GetSummaryDto ReadSummary(const JsonNode& node) {
    return {node["count"].AsInt(), ChatUser::Read(node["sender"])};
}

ChatHistoryModel ReadHistory(const JsonNode& reply) {
    // The player's own id is looked up when the reply is read, not when the request is sent. It
    // decides which messages count as the player's own.
    return ChatHistoryModel::Read(reply, data::Field<data::ID>().value);
}

}  // namespace

PLAIN_INSTALLER(SocialServerManager_ServiceInstaller, SocialServerManager)

SocialServerManager& SocialServer() {
    // The result is not checked, so the service has to be installed before the first call.
    return foundation::ServiceLocator::Find<SocialServerManager>();
}

void SocialServerManager::GetFriendsFromServer(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail) {
    // ReadList expects an array, so a reply of another kind counts as a failure and not as an
    // empty list of friends.
    MakeRequest(HTTPRequestType::GET, "/api/social/friendship/", ReadList<ReadListedPlayer>)
        ->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::GetRecentlyPlaymate(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail) {
    MakeRequest(HTTPRequestType::GET, "/api/player/recently_playmate/", ReadList<ReadListedPlayer>)
        ->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::GetFriendRequests(Callback<const SocialUsers&> onRequestComplete, Action onRequestFail) {
    MakeRequest(HTTPRequestType::GET, "/api/social/friendship/request/", ReadList<ReadFriendRequest>)
        ->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::AddFriend(Action onRequestComplete, OnRefused onRequestFail, const std::string& playerId,
                                    const std::string& velkorId, const std::string& mobileNumber) {
    JsonNode body = JsonNode::Object();
    // An empty text means that the caller does not know this name. With just playerId "7" the body
    // is {"player_id":"7"}.
    if (!playerId.empty()) body.Set("player_id", playerId);
    if (!velkorId.empty()) body.Set("velkor_id", velkorId);
    if (!mobileNumber.empty()) body.Set("mobile_number", mobileNumber);
    // The refusal is passed on as raw text, from which RefusalText can take the words to show.
    MakeCommand(HTTPRequestType::POST, "/api/player/friendship/request/", std::move(body))
        ->Send(Plainly(onRequestComplete), onRequestFail);
}

void SocialServerManager::AcceptFriendRequest(Callback<const SocialUsersDataStructure&> onRequestComplete,
                                              Action onRequestFail, int requestId) {
    const auto request = MakeRequest(HTTPRequestType::POST,
                                     Link("/api/social/friendship/request/{}/accept/", requestId), ReadFriendship);
    // The codes are added before Send, so they are in place when the reply comes. These refusals
    // are shown in a popup with the server's own words.
    for (const char* code : {"you_have_reach_friend_limit", "not_found", "already_friend"}) {
        request->AddSpecificError(code, Popup_SocialMessage::Show);
    }
    request->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::IgnoreFriendRequest(Action onRequestComplete, Action onRequestFail, int requestId) {
    MakeCommand(HTTPRequestType::POST, Link("/api/social/friendship/request/{}/ignore/", requestId))
        ->Send(Plainly(onRequestComplete), Plainly(onRequestFail));
}

void SocialServerManager::Unfriend(Action onRequestComplete, OnRefused onRequestFail, int friendId) {
    // The id sent is the player's, not that of a friendship or a request.
    const auto request = MakeCommand(HTTPRequestType::POST, "/api/player/unfriend/", {{"player_id", friendId}});
    request->AddSpecificError("friendship_not_found", Popup_SocialMessage::Show);
    request->Send(Plainly(onRequestComplete), onRequestFail);
}

void SocialServerManager::GetConversations(Callback<const std::vector<ChatUser>&> onRequestComplete,
                                           Action onRequestFail) {
    // The items of the reply are the users themselves, so ChatUser::Read serves as the reader
    // without a wrapper.
    MakeRequest(HTTPRequestType::GET, "/api/social/chat/conversations/", ReadList<ChatUser::Read>)
        ->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::GetSummary(Callback<const std::vector<GetSummaryDto>&> onRequestComplete,
                                     Action onRequestFail) {
    MakeRequest(HTTPRequestType::GET, "/api/social/chat/summary/", ReadList<ReadSummary>)
        ->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::ListChats(Callback<const ChatHistoryModel&> onRequestComplete, Action onRequestFail,
                                    const RequestToLoadOlderMessages& page) {
    // For recipient "7", an empty offset and limit "20" the query ends as
    // contact=7&offset=&limit=20&direction=previous, which asks for the newest page.
    const std::string link = Link("/api/social/chat/list?contact={}&offset={}&limit={}&direction={}", page.recipient,
                                  page.offset, page.limit, page.direction);
    // The reply is an object with the messages under "result" and their total beside it, so it
    // goes to the reader whole and not through ReadList.
    MakeRequest(HTTPRequestType::GET, link, ReadHistory)->Send(onRequestComplete, Plainly(onRequestFail));
}

void SocialServerManager::ReadChats(Action onRequestComplete, Action onRequestFail,
                                    const std::vector<std::string>& chatIds) {
    // All ids travel in one request: "3" and "4" become {"messages":["3","4"]}.
    MakeCommand(HTTPRequestType::POST, "/api/social/chat/read/",
                {{"messages", JsonNode::Array({chatIds.begin(), chatIds.end()})}})
        ->Send(Plainly(onRequestComplete), Plainly(onRequestFail));
}

void SocialServerManager::ReportChat(Action onRequestComplete, Action onRequestFail, const std::string& id) {
    MakeCommand(HTTPRequestType::POST, Link("/api/social/chat/{}/report/", id))
        ->Send(Plainly(onRequestComplete), Plainly(onRequestFail));
}

void SocialServerManager::DeleteConversation(Action onRequestComplete, Action onRequestFail, int contact) {
    // The contact goes into the query, and the body stays the empty object that MakeCommand sends
    // by default.
    MakeCommand(HTTPRequestType::DELETE, Link("/api/social/chat/delete_conversation/?contact={}", contact))
        ->Send(Plainly(onRequestComplete), Plainly(onRequestFail));
}

}  // namespace dezaz::social
