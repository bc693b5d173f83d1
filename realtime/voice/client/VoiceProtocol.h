#pragma once

#include <cstddef>
#include <string_view>

// What a voice client and its service say over their WebSocket; realtime/voice/README.md has the conversation.
namespace dezaz::realtime::voice_protocol {

// The "op" of a text message from the client ...
inline constexpr std::string_view login = "login", connect = "connect", join = "join", leave = "leave";
// ... and from the service.
inline constexpr std::string_view accepted = "accepted", refused = "refused", entered = "entered", exited = "exited";
// ... and from either: a member's word to the first of his room.
inline constexpr std::string_view event = "event";

// The "action" that a token allows.
inline constexpr std::string_view loginAction = "login", joinAction = "join";

// The service puts the sender's actor number, high byte first, before each frame that it passes on.
inline constexpr std::size_t actorBytes = 2;
inline constexpr std::size_t largestFrameBytes = 1275;
inline constexpr std::size_t largestRoom = 64;

}  // namespace dezaz::realtime::voice_protocol
