#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/EventManager.h"
#include "social/clanchat/frameworks/ChatFeatureRuntimeConfiguration.h"

namespace dezaz::social::clanchat {

class ChatFeatureRuntimeContext;

// Owns the chat for as long as its screen lives, and closes it when a match has been found.
class ChatFeatureBootstrap final : public Component, public foundation::EventListener {
public:
    // These reach the bootstrap that was created last, if it still lives.
    static void OpenActive();
    static void CloseActive();

    // Built on first use.
    ChatFeatureRuntimeContext& Context();

    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(ChatFeatureBootstrap)

    void OnCreated() override;

    ChatFeatureRuntimeConfiguration configuration;
    std::shared_ptr<ChatFeatureRuntimeContext> context_;
};

}  // namespace dezaz::social::clanchat
