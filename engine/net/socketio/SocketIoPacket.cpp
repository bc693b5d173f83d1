/*
 * Turns Socket.IO text into a packet and back. Parse eats the text from the front, type digit,
 * namespace, id, then JSON, so each step relies on the one before having removed its part.
 */
#include "engine/net/socketio/SocketIoPacket.h"

#include <algorithm>

#include "engine/base/Strings.h"

namespace dezaz {

std::optional<SocketIoPacket> SocketIoPacket::Parse(std::string_view text) {
    if (text.empty() || text[0] < '0' || text[0] > '4') return {};
    SocketIoPacket packet{.type = static_cast<Type>(text[0] - '0')};
    text.remove_prefix(1);

    if (text.starts_with('/')) {
        packet.space = text.substr(0, text.find(','));
        // Takes the comma as well. "/a" without a comma would make the count 3, so the minimum of
        // 2 keeps it within the text.
        text.remove_prefix(std::min(text.size(), packet.space.size() + 1));
    }
    const auto digits = text.substr(0, text.find_first_not_of("0123456789"));
    packet.id = ParseLong(digits);
    text.remove_prefix(digits.size());

    if (text.empty()) return packet;
    auto data = JsonNode::Parse(text);
    if (!data) return {};
    packet.data = std::move(*data);
    return packet;
}

std::string SocketIoPacket::Dump() const {
    return Format("{}{}{}{}", type, space == "/" ? "" : space + ",", id ? ToText(*id) : "",
                  data.IsNull() ? "" : data.Dump());
}

}  // namespace dezaz
