#pragma once

#include <string>

#include "engine/base/Result.h"

namespace dezaz::meta {

struct CanJoinResponseData;

// The way into a lobby fails with a code: the backend's, or one of these.
namespace lobby_failures {
inline constexpr char noConnection[] = "no_connection";
inline constexpr char stillOwnsLobby[] = "still_owns_lobby";
// The player has been told of these two already.
inline constexpr char roomRefused[] = "room_refused";
inline constexpr char interrupted[] = "interrupted";
}  // namespace lobby_failures

// Both keep the end of a ban that the backend names.
Failure LobbyRefusal(const CanJoinResponseData& reply);
Failure LobbyRefusal(const Failure& ofRequest);

// An unknown code counts as a data error.
void ShowLobbyFailure(const std::string& code);
// Whether another try at the same lobby would be in vain.
bool IsLobbyOutOfReach(const std::string& code);

}  // namespace dezaz::meta
