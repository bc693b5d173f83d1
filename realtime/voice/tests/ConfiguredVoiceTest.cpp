/*
 * Runs a match through the client's own start-up and checks that the announced "front" setting
 * picks the voice service, and that ending the session empties the voice room.
 */
#include "app/testing/ClientTest.h"
#include "foundation/locator/ServiceLocator.h"
#include "realtime/link/AbstractMetaGameplayPort.h"
#include "realtime/voice/VivoxCoreService.h"
#include "standin/voice/VoiceServer.h"

namespace dezaz::realtime {
namespace {

class ConfiguredVoice : public ClientTest, public testing::WithParamInterface<std::string> {};

INSTANTIATE_TEST_SUITE_P(Services, ConfiguredVoice, testing::Values("channels", "rooms"),
                         [](const auto& info) { return info.param; });

TEST_P(ConfiguredVoice, AMatchReachesTheServiceThatTheStartUpWasToldOf) {
    standin::Endpoint endpoint = backend.Lock()->EndpointOf("voice");
    endpoint.settings.Set("front", GetParam());
    // The endpoint is a copy, so the changed setting counts only once it is announced, and that
    // must come before the start-up.
    backend.Lock()->Announce("voice", endpoint);
    StartAsGuest();

    auto& port = foundation::ServiceLocator::Find<AbstractMetaGameplayPort>();
    auto& service = standIns.Companion<standin::VoiceServer>("voice");
    const OutsideWork realTime;
    port.SetupANewGameplaySession(false);
    EXPECT_EQ(foundation::ServiceLocator::TryFind<VivoxCoreService>() != nullptr, GetParam() == "channels");
    foundation::ServiceLocator::Find<IVoiceChatService>().CreateRoom({});
    EXPECT_TRUE(RunUntil([&] { return service.MembersInRooms() == 1; }));

    port.TerminateGameplaySession(false);
    EXPECT_FALSE(foundation::ServiceLocator::TryFind<IVoiceChatService>());
    // The locator has already dropped the service, but the server learns of it later, so its count
    // has to be waited for.
    EXPECT_TRUE(RunUntil([&] { return service.MembersInRooms() == 0; }));
}

}  // namespace
}  // namespace dezaz::realtime
