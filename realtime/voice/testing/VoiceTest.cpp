/*
 * Gives the voice tests one local server, a measure of who hears whom and ways to let time pass.
 * The constructor points the settings of both services at the same server, Enrol gives the clients
 * their numbers, and HearingBecomes compares what their speakers have played before and after a
 * short run. Enrol must come before AllHaveMet and HearingBecomes, which look at enrolled clients
 * alone.
 */
#include "realtime/voice/testing/VoiceTest.h"

#include "engine/audio/testing/Listening.h"
#include "engine/scene/Scene.h"
#include "foundation/app/BasicEventManager.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::realtime {

VoiceTest::VoiceTest() {
    foundation::ServiceLocator::Register(std::make_shared<foundation::BasicEventManager>());
    data::Field<data::PhotonVoiceUrl>().SetValue("127.0.0.1");
    data::Field<data::PhotonVoicePort>().SetValue(server.Port());
    data::Field<data::VivoxServerURI>().SetValue(Format("http://127.0.0.1:{}", server.Port()));
    data::Field<data::VivoxIssuer>().SetValue("issuer");
    data::Field<data::VivoxDomain>().SetValue("domain");
    data::Field<data::VivoxSecretKey>().SetValue(server.SigningKey());
    Microphone::Simulate(Tone(1));
}

void VoiceTest::Enrol() {
    for (VoiceConnection* connection : Scene::FindAll<VoiceConnection>()) {
        if (std::count(connections.begin(), connections.end(), connection) == 0) connections.push_back(connection);
    }
}

testing::AssertionResult VoiceTest::HearingBecomes(const Hearing& expected) {
    Hearing heard;
    // Twenty tries of 0.3 seconds allow about six seconds; the first match ends the wait.
    for (int attempt = 0; attempt < 20; ++attempt) {
        if ((heard = ListenOnce()) == expected) return testing::AssertionSuccess();
    }
    return testing::AssertionFailure() << "it is " << testing::PrintToString(heard);
}

VoiceTest::Hearing VoiceTest::ListenOnce() {
    std::map<const Speaker*, std::int64_t> before;
    for (const Speaker* speaker : Scene::FindAll<Speaker>()) before[speaker] = speaker->HeardSamples();
    RunFor(0.3);
    Hearing heard(connections.size());
    for (size_t client = 0; client < connections.size(); ++client) {
        if (!connections[client]) continue;
        for (const Speaker* speaker : connections[client]->Speakers()) {
            // A speaker that appeared during the run has no entry, so the map gives it 0 and its
            // first sample already counts.
            if (speaker->HeardSamples() > before[speaker]) heard[client].insert(ClientWithId(speaker->UserId()));
        }
    }
    return heard;
}

// A client has a speaker for every member of his room but himself.
int VoiceTest::ClientWithId(const std::string& userId) const {
    for (size_t client = 0; client < connections.size(); ++client) {
        if (!connections[client] || !connections[client]->Link().InRoom()) continue;
        const std::vector<Speaker*> speakers = connections[client]->Speakers();
        // With three clients who have met, client 0 has a speaker for the user of client 1 and
        // client 1 has none, so the answer for that user is 1.
        if (std::none_of(speakers.begin(), speakers.end(), [&](Speaker* one) { return one->UserId() == userId; })) {
            return static_cast<int>(client);
        }
    }
    return -1;
}

bool VoiceTest::AllHaveMet() {
    return RunUntil([this] {
        return std::all_of(connections.begin(), connections.end(), [this](const Ref<VoiceConnection>& connection) {
            return connection->Link().InRoom() && connection->Speakers().size() == connections.size() - 1;
        });
    });
}

void VoiceTest::Skip(double seconds) {
    // A remainder takes a full step: Skip(0.12) makes three and moves time by 0.15.
    for (double left = seconds; left > 0; left -= 0.05) engine->Step(0.05f);
}

}  // namespace dezaz::realtime
