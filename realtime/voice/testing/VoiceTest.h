#pragma once

#include <set>

#include "data/store/testing/StoreTest.h"
#include "engine/loop/MainThread.h"
#include "realtime/voice/client/VoiceConnection.h"
#include "standin/voice/VoiceServer.h"

namespace dezaz::realtime {

// The store and the event bus, a stand-in voice service that the store points to, and a tone for every microphone.
// Several clients share the one engine; they are numbered in the order in which Enrol was called.
class VoiceTest : public data::StoreTest {
protected:
    using Conduct = standin::VoiceServer::Conduct;
    using ServiceStep = standin::VoiceServer::Step;
    // For each client, the numbers of those he hears.
    using Hearing = std::vector<std::set<int>>;

    VoiceTest();

    // Numbers the clients that are new since the last call.
    void Enrol();
    // Listens for a while, and again if it was not as expected, since a busy machine may deliver late.
    testing::AssertionResult HearingBecomes(const Hearing& expected);
    // Until every enrolled client has a speaker for each of the others.
    [[nodiscard]] bool AllHaveMet();
    // Jumps through time without waiting for the service.
    void Skip(double seconds);

    standin::VoiceServer server;
    std::vector<Ref<VoiceConnection>> connections;

private:
    Hearing ListenOnce();
    int ClientWithId(const std::string& userId) const;

    OutsideWork realTime_;
};

}  // namespace dezaz::realtime
