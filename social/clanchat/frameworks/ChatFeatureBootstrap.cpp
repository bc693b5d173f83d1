/*
 * Ties one chat to a scene component and lets static calls reach it. Creation puts the component
 * into a global and registers it for game events. The chat context is built from the reflected
 * configuration at the first Context() call and reused from then on, so that configuration must be
 * filled in before it.
 */
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"

#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "match/link/api/LinkEvents.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeContext.h"

namespace dezaz::social::clanchat {

namespace {

struct ActiveChat {
    Ref<ChatFeatureBootstrap> bootstrap;
};

}  // namespace

REFLECT(ChatSocketTransportConfiguration, tokenEndpoint, joinRoomEventName, messageCreatedEventName,
        messageUpdatedEventName, messageDeletedEventName)
REFLECT(ChatFeatureRuntimeConfiguration, transportMode, hasVerifiedPhoneNumber, isSendingEnabled, disabledExplanation,
        newestPageLimit, maxTimelineItems, socketTransportConfiguration)
REFLECT(ChatFeatureBootstrap, Base(Component), configuration)

void ChatFeatureBootstrap::OpenActive() {
    // With no bootstrap alive this does nothing, and whether the chat really opened is not
    // reported.
    if (const auto& active = Global<ActiveChat>().bootstrap) active->Context().Open();
}

void ChatFeatureBootstrap::CloseActive() {
    if (const auto& active = Global<ActiveChat>().bootstrap) active->Context().Close();
}

ChatFeatureRuntimeContext& ChatFeatureBootstrap::Context() {
    if (!context_) context_ = std::make_shared<ChatFeatureRuntimeContext>(configuration);
    return *context_;
}

void ChatFeatureBootstrap::OnCreated() {
    Global<ActiveChat>().bootstrap = this;
    foundation::Events().Register(this);
}

void ChatFeatureBootstrap::OnEvent(const foundation::GameEvent& event, Object*) {
    // Context() builds the chat here if nothing has asked for it yet.
    if (event.Is<match::ReceivedMatchMadeFromGameServer>()) Context().Close();
}

}  // namespace dezaz::social::clanchat
