/*
 * Builds a chat message from a live payload. An empty id throws before the rest is read, the
 * caller supplies the sender, such as OwnSender() for the player's own messages, and flags like
 * isRead keep their defaults.
 */
#include "social/hub/link/SocketChatMessageModel.h"

#include "data/store/DataFields.h"
#include "social/hub/link/ReplyReading.h"

namespace dezaz::social {

SocketChatMessageModel SocketChatMessageModel::ReadLive(const JsonNode& payload, data::SocialChatMessageSender sender,
                                                        bool isMine) {
    const std::string id = GetString(payload, "id");
    Expect(!id.empty(), "A message has no id");
    return {{id, GetString(payload, "message"), server::GetDateTime(payload, "date"), std::move(sender), isMine}};
}

data::SocialChatMessageSender OwnSender() {
    return {data::Field<data::ID>().value, data::Field<data::ProfileName>().value, data::Field<data::AvatarID>().value};
}

}  // namespace dezaz::social
