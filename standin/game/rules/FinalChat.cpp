/*
 * Runs a chat in which a player or the game master must join before he can speak. Joining adds the
 * seat to the members and answers with the history; a message that passes the checks is stored and
 * sent to the members, the sender included.
 */
#include "standin/game/rules/FinalChat.h"

#include "engine/base/Strings.h"
#include "engine/base/Utf8.h"

namespace dezaz::standin::game {
namespace {

constexpr std::size_t longestChatText = 500;
constexpr std::size_t keptChatMessages = 100;

}  // namespace

void FinalChat::Open() {
    table_.Always<JoinToChatRoomRequest>([this](int seat, auto&) {
        members_.set(seat);
        table_.Tell(seat,
                    JoinedChatResponse{.JoinedPlayer = seat, .ChannelId = table_.setup.matchId, .History = History()});
        return true;
    });
    table_.Always<SendMessageRequest>(
        [this](int seat, const SendMessageRequest& request) { return Say(seat, request); });
}

bool FinalChat::Say(int seat, const SendMessageRequest& request) {
    // Blank text is refused, and the length is counted in UTF-16 units, so a character outside the
    // basic plane counts as two.
    if (!members_[seat] || IsBlank(request.Message) || Utf16Length(request.Message) > longestChatText) return false;
    const Profile& profile = (seat == gameMasterId ? *table_.setup.gameMaster : table_.setup.players[seat]).profile;
    const ChatMessage message{.Message = request.Message,
                              .Sender = {.ProfileName = profile.name,
                                         .AvatarId = profile.avatarId,
                                         .LogicalId = seat,
                                         .RoleName = table_.seats[seat].role}};
    // Room is made before the new message goes in, so the 101st pushes out the oldest.
    if (said_.size() == keptChatMessages) said_.erase(said_.begin());
    said_.push_back({message, table_.Now()});
    table_.Tell(members_, SendMessageResponse{.Message = message});
    return true;
}

ChatHistory FinalChat::History() const {
    ChatHistory history;
    for (const auto& [message, time] : said_)
        history.ChatMessages.emplace_back(message).TimeSpan = {table_.Now() - time};
    return history;
}

}  // namespace dezaz::standin::game
