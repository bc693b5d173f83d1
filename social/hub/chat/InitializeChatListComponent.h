#pragma once

#include "social/composition/api/ComponentAbstract.h"
#include "social/composition/api/Identifiers.h"

namespace dezaz::social {

struct InitializeChatListDto {
    // The one chat to repair before it is opened; 0 for all.
    int CacheShouldFix = 0;
    // For one chat, exactly one of the two is called. The player has been told of a failure by then.
    Action CacheInitilizingEnded;
    Action DisableLoading;
};

// Brings the stored chats in line with the server. It belongs on an object that is always active.
class InitializeChatListComponent final
    : public ComponentAbstract<Identifiers::InitializeChatlist, InitializeChatListDto> {};

}  // namespace dezaz::social
