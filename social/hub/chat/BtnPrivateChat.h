#pragma once

#include "social/hub/api/SocialServices.h"

namespace dezaz::social {

// The chat button of a player's card: from any page of the main menu into the chat, if he is still a friend.
void OpenPrivateChat(const BtnPrivateChatDto& dto);

}  // namespace dezaz::social
