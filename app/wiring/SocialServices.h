#pragma once

// The chats' manager is there from the social socket's first connection on.
namespace dezaz::foundation {

// Each does nothing when that is so already.
void RegisterRequireServices();
void UnRegisterRequireServices();

}  // namespace dezaz::foundation
