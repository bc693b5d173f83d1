#pragma once

#include "engine/base/Result.h"
#include "match/link/api/Message.h"

// One message is one datagram: a JSON packet that names the message's class as the server knows it, and carries the
// message's own JSON in Base64. Nothing is encrypted. Any thread may pack and unpack.
namespace dezaz::match::Protocol {

// The roster of a full table, the largest message, takes a few dozen kilobytes.
inline constexpr std::size_t largestPacket = 1 << 20;

std::string PackMessage(const Message& message);
// Whatever the packet names, only a record of the contract comes of it.
Result<Message> UnpackMessage(std::string_view bytes);

// The record alone, without its envelope.
std::string PlainJson(const Message& message);

}  // namespace dezaz::match::Protocol
