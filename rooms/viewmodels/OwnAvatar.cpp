/*
 * Takes the current avatar of the first player in the reply. A reply without data and an empty
 * list both give an empty string.
 */
#include "rooms/viewmodels/OwnAvatar.h"

#include "rooms/app/ServiceContainer.h"

namespace dezaz::rooms {

Task<std::string> LoadOwnAvatarId() {
    const auto reply = co_await Services().api->GetPlayer();
    co_return reply.Data && !reply.Data->empty() ? reply.Data->front().Avatar.Current : "";
}

}  // namespace dezaz::rooms
