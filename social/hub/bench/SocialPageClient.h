#pragma once

#include "meta/menu/bench/MenuClient.h"
#include "social/hub/chat/model/SocialManager.h"

namespace dezaz::social {

// The whole client, on the social page.
struct SocialPageClient : meta::MenuClient {
    SocialPageClient() {
        player.Tap("socialTab");
        Expect(engine.RunUntil([] { return PrivateChats() != nullptr; }, 600), "The social socket did not connect");
        engine.RunFor(2);
    }
};

}  // namespace dezaz::social
