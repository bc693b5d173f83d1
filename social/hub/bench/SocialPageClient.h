#pragma once

#include "engine/host/Driver.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"
#include "foundation/startup/NamedGuest.h"
#include "server/request/ServerConnectionConfigurer.h"
#include "social/hub/chat/model/SocialManager.h"
#include "standin/backend/StandIns.h"

namespace dezaz::social {

// The whole client, on the social page. Its frames do everything but paint.
struct SocialPageClient {
    SocialPageClient() {
        server::ServerConnectionConfigurer::OverrideUrl(standIns.GetBackend().Address());
        Scene::Load("Intro");
        engine.Step();
        foundation::SignUpNamedGuest("نیلوفر");
        player.WaitFor("socialTab");
        player.Tap("socialTab");
        Expect(engine.RunUntil([] { return PrivateChats() != nullptr; }, 600), "The social socket did not connect");
        engine.RunFor(2);
    }

    Engine engine;
    standin::StandIns standIns;
    Driver player{engine};
};

}  // namespace dezaz::social
