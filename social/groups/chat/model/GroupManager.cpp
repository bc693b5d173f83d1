/*
 * Keeps the chats of the player's groups in a saved list and feeds them from the socket. A new
 * subscription or an accepted request leads through MyGroups to JoinRooms, while messages and
 * notices go to AddMessage. A method that changes a chat saves the list through
 * UpdateChatListCache, and returns early when there is nothing to change. The ids in joinedRooms_
 * must go when a group does, or its room would not be joined again on the same connection.
 */
#include "social/groups/chat/model/GroupManager.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

GroupManager::GroupManager() : ChatStore(data::Field<data::GroupListData>().value) {}

void GroupManager::Write(const std::string& list) {
    data::Field<data::GroupListData>().SetValue(list);
}

void GroupManager::Setup(SocketIOManager& socket) {
    const auto joinNewRooms = [this] {
        GroupServer().MyGroups(Bind(this, &GroupManager::JoinRooms), [] { Log::Warning("MyGroupsFailed."); });
    };
    socket.OnSubscribed.Connect(this, [=, this] {
        // A new connection has joined no rooms yet. With the old ids still here, JoinRooms would
        // skip them.
        joinedRooms_.clear();
        joinNewRooms();
    });
    socket.OnGroupRequestAccepted.Connect(this, [=](const GroupMembershipEvent&) { joinNewRooms(); });
    for (auto* signal : {&socket.OnGetChatGroup, &socket.OnChatGroup, &socket.OnGroupNotice}) {
        signal->Connect(this, &GroupManager::AddMessage);
    }
}

void GroupManager::JoinRooms(const std::vector<GroupData>& groups) {
    // The subscription that is to come joins them all.
    if (!SocialSocket().Subscribed()) return;
    std::vector<int> rooms;
    for (const GroupData& group : groups) {
        // The insertion tells whether the id is new: with 4 already joined, the groups 4 and 9
        // give only room 9.
        if (joinedRooms_.insert(ToText(group.Id)).second) rooms.push_back(group.Id);
    }
    SocialSocket().JoinRooms(rooms);
}

void GroupManager::KeepGroups(const std::vector<GroupData>& groups) {
    std::set<std::string> ids;
    for (const GroupData& group : groups) {
        ids.insert(ToText(group.Id));
        SetNameAndAvatar(ToText(group.Id), group.Name, group.Image);
    }
    std::erase_if(joinedRooms_, [&](const std::string& id) { return !ids.contains(id); });
    const auto isGone = [&](const ChatCache& chat) { return !ids.contains(chat.id) && chat.id != currentChatView; };
    if (std::erase_if(ChatLists(), isGone) > 0) UpdateChatListCache();
    JoinRooms(groups);
}

void GroupManager::Forget(int groupId) {
    joinedRooms_.erase(ToText(groupId));
    Remove(ToText(groupId));
}

ChatCache& GroupManager::GetChat(const std::string& id) {
    ChatCache* known = Find(id);
    return known ? *known : Add({id}, "1");
}

void GroupManager::SetNameAndAvatar(const std::string& id, const std::string& name, const std::string& avatar) {
    ChatCache& chat = GetChat(id);
    if (chat.name == name && chat.avatar == avatar) return;
    chat.name = name;
    chat.avatar = avatar;
    UpdateChatListCache();
}

void GroupManager::AddMessage(const SocketGroupMessageModel& message) {
    // An id that is no number reads as 0 and is dropped, like 0 itself and negative ones.
    if (ParseInt(message.GroupId).value_or(0) <= 0) return;
    // The server has taken the socket out of the room.
    if (message.endsMembership) joinedRooms_.erase(message.GroupId);
    // The notice of his own leaving may come after the group has been forgotten.
    if (message.endsMembership && !Find(message.GroupId)) return;
    ChatCache& chat = GetChat(message.GroupId);
    // A message that Append refuses is neither counted nor saved nor told of.
    if (!chat.Append(message)) return;
    UpdateChatListCache();
    if (message.IsMine()) return OwnMessageFiled.Emit(message.GroupId, message);
    chat.SetUnreadCount(chat.UnreadCount() + 1);
    // The message is counted as unread first, so that ReadChat moves it into ReadMessges. That
    // total has to grow with what is read, because AddNewestPage subtracts it from the server's
    // count.
    if (chat.id == currentChatView) ReadChat(chat.id);
}

void GroupManager::AddNewestPage(const std::string& id, int count, const ChatHistoryModelGroup& page,
                                 const std::set<std::string>& known) {
    // The group may have been forgotten during the request, and GetChat would file it again.
    if (page.chatMessages.empty() || !Find(id)) return;
    ChatCache& chat = GetChat(id);
    // Taken before the page replaces the messages, so that TellOfOwnMessages gets what was held
    // until now.
    const std::set<std::string> held = chat.MessageIds();
    chat.ReplaceByNewestPage(page.chatMessages, known);
    // Leaves room to count on, whatever the server says.
    constexpr int mostBelieved = 1'000'000'000;
    // What has come since the server counted is in our own count only.
    chat.SetUnreadCount(std::max(chat.UnreadCount(), std::clamp(count, 0, mostBelieved) - chat.ReadMessges));
    UpdateChatListCache();
    TellOfOwnMessages(id, page.chatMessages, held);
}

void GroupManager::DeleteMessage(const std::string& id, const std::string& messageId) {
    ChatCache* chat = Find(id);
    if (!chat) return;
    std::erase_if(chat->messages, [&](const SocketChatMessageModel& message) { return message.id == messageId; });
    chat->SetLastMessage();
    UpdateChatListCache();
}

void GroupManager::ReadChat(const std::string& id) {
    ChatCache* chat = Find(id);
    if (!chat || chat->UnreadCount() == 0) return;
    // The unread are added before they are reset: 9 read and 3 unread become 12 and 0.
    chat->ReadMessges += chat->UnreadCount();
    chat->SetUnreadCount(0);
    UpdateChatListCache();
}

}  // namespace dezaz::social
