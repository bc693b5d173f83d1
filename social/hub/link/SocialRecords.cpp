/*
 * Turns the JSON of the social service into the records that friend lists and private chats work
 * with. The readers build on each other: a friend entry reads its player as a profile, and a chat
 * page reads both sides of a message as chat users. Numbers that are null or empty become 0, but a
 * value of the wrong kind throws, so callers must be ready to catch. RefusalText works on the raw
 * text of a failed reply and ends in a fixed text when that has no words of its own.
 */
#include "social/hub/link/SocialRecords.h"

#include <algorithm>

#include "data/user/profile/ProfileThemeReader.h"
#include "engine/base/Strings.h"
#include "social/hub/link/ReplyReading.h"
#include "social/hub/link/SocialTexts.h"

namespace dezaz::social {

server::OtherUserProfileDataStructure GetDeserializedProfile(const JsonNode& node) {
    return {.ID = NumberIn(node, "id"),
            .Username = GetString(node, "username"),
            .FirstName = GetString(node, "first_name"),
            .LastName = GetString(node, "last_name"),
            .VelkorID = GetString(node, "velkor_id"),
            .AvatarId = GetString(node["avatar"], "current"),
            .ProfileName = GetString(node, "profile_name"),
            .Xp = NumberIn(node, "xp"),
            .CupCount = NumberIn(node, "cup"),
            .Level = NumberIn(node["level"], "id"),
            .CityWins = NumberIn(node, "city_wins"),
            .CityLoses = NumberIn(node, "city_loses"),
            .DezazWins = NumberIn(node, "dezaz_wins"),
            .DezazLoses = NumberIn(node, "dezaz_loses"),
            .KestruneLoses = NumberIn(node, "magician_loses"),
            .KestruneWins = NumberIn(node, "magician_wins"),
            .ProfileTheme = data::ProfileThemeReader::ReadThemeNameFrom(node)};
}

SocialUsersDataStructure SocialUsersDataStructure::Read(const JsonNode& node, const JsonNode& player,
                                                        std::string_view statusKey) {
    // The id, time and status come from the entry and the profile from the player. For a friend
    // request these are two different objects, so id and profile.ID differ.
    return {NumberIn(node, "id"), GetDeserializedProfile(player), server::GetDateTime(node, "created_time"),
            NumberIn(node, statusKey)};
}

bool HasPlayer(const SocialUsers& users, int playerId) {
    // Compares the player's id and not the entry's own, which may be that of a request.
    return std::ranges::any_of(users, [&](const auto& user) { return user.profile.ID == playerId; });
}

ChatUser ChatUser::Read(const JsonNode& node) {
    // The groups' events spell the name with a capital.
    return {NumberIn(node, "id"), GetString(node, "profile_name", GetString(node, "profile_Name")),
            GetString(node["avatar"], "current"), data::ProfileThemeReader::ReadThemeNameFrom(node)};
}

data::SocialChatMessageSender ChatUser::AsSender() const {
    return {.uuid = ToText(id), .profileName = profileName, .avatarId = avatarId};
}

// Messages are told apart by the sender's id, compared as text. With myId "7", a message from 7 is
// the player's own and its receiver is the opponent, while one from 3 makes 3 the opponent. The
// page is collected in the server's order, newest first, and turned round at the end.
ChatHistoryModel ChatHistoryModel::Read(const JsonNode& reply, const std::string& myId) {
    ChatHistoryModel page{.totalDocs = NumberIn(reply, "total_docs")};
    for (const JsonNode& node : server::GetJsonArray(reply, "result")) {
        const ChatUser sender = ChatUser::Read(node["sender"]);
        const bool isMine = ToText(sender.id) == myId;
        // The first message that yields an id settles the opponent; later ones leave it alone.
        if (page.opponent.id == 0) page.opponent = isMine ? ChatUser::Read(node["receiver"]) : sender;
        SocketChatMessageModel message{
            {GetString(node, "id"), GetString(node, "message"), SentTimeOf(node), sender.AsSender(), isMine}};
        message.isRead = node["is_read"].AsBool();
        page.chatMessages.push_back(std::move(message));
    }
    // The server's order holds: the times come from two devices' clocks.
    std::ranges::reverse(page.chatMessages);
    return page;
}

RequestToLoadOlderMessages::RequestToLoadOlderMessages(std::string recipient, std::string offset, int limit)
    : recipient(std::move(recipient)), offset(std::move(offset)), limit(ToText(limit)) {}

FriendlyInvitation FriendlyInvitation::Read(const JsonNode& node) {
    return {ChatUser::Read(node["owner"]), NumberIn(node, "id"), NumberIn(node, "lobby"), GetString(node, "name"),
            node["is_shared"].AsBool()};
}

std::string RefusalText(const std::string& reply) {
    // "detail" wins over "message": with "b" and "c" in them the result is "b". An empty member is
    // passed over.
    for (const char* member : {"detail", "message"}) {
        if (std::string text = RefusalMember(reply, member); !text.empty()) return text;
    }
    return connectionFailedText;
}

}  // namespace dezaz::social
