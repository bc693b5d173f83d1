#pragma once

#include <string>
#include "engine/reflect/Enum.h"

namespace dezaz::social::clanchat {

enum class ChatTransportMode { Fake, Real };
REFLECT_ENUM(ChatTransportMode, Fake, Real)

struct ChatSocketTransportConfiguration {
    std::string tokenEndpoint = "/api/clan/socket-token/";
    std::string joinRoomEventName = "join_room";
    std::string messageCreatedEventName = "message_created";
    std::string messageUpdatedEventName = "message_updated";
    std::string messageDeletedEventName = "message_deleted";
};

// Set in the template of the chat's screen.
struct ChatFeatureRuntimeConfiguration {
    ChatTransportMode transportMode = ChatTransportMode::Fake;
    // Counts only where the account's services are not installed.
    bool hasVerifiedPhoneNumber = true;
    bool isSendingEnabled = true;
    std::string disabledExplanation;
    int newestPageLimit = 30;
    int maxTimelineItems = 200;
    ChatSocketTransportConfiguration socketTransportConfiguration;
};

}  // namespace dezaz::social::clanchat
