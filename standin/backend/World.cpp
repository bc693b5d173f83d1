#include "standin/backend/World.h"

#include <chrono>
#include <cstdio>

#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "standin/backend/SampleContent.h"
#include "standin/socketio/SocketIoServer.h"

namespace dezaz::standin {
namespace {

constexpr char journalName[] = "unfinished-save";

}  // namespace

std::string Endpoint::Address(std::string_view scheme) const {
    return Format("{}://{}:{}", scheme, host, port);
}

World::World(std::string folder, Console console, SocketIoServer& sockets)
    : folder_(std::move(folder)), console_(std::move(console)), sockets_(sockets) {
    if (!folder_.empty()) FinishInterruptedSave();
}

JsonNode& World::State(const std::string& feature) {
    auto entry = states_.find(feature);
    if (entry == states_.end()) entry = states_.emplace(feature, Load(feature)).first;
    entry->second.wasHandedOut = true;
    return entry->second.value;
}

World::FeatureState World::Load(const std::string& feature) const {
    const std::string path = PathOf(feature);
    if (folder_.empty() || !FileExists(path)) return {JsonNode::Object()};
    const std::string text = ReadFile(path).value_or("");
    if (auto value = JsonNode::Parse(text); value && !value->IsNull()) return {std::move(*value), text};

    const std::string copy = Format("{}.damaged-{}", path, RealTime().ToUnixMilliseconds());
    Expect(std::rename(path.c_str(), copy.c_str()) == 0, "{} is damaged and cannot be put aside", path);
    Print(Format("{} is damaged. It is kept as {}, and this part of the state starts empty.", path, copy));
    return {JsonNode::Object()};
}

bool World::SaveChanges() {
    if (folder_.empty()) return true;
    std::map<std::string, std::string> changed;
    for (auto& [feature, state] : states_) {
        if (!std::exchange(state.wasHandedOut, false)) continue;
        if (std::string text = state.value.Dump(); text != state.saved) changed[feature] = std::move(text);
    }
    const bool isSaved = WriteTogether(changed);
    for (auto& [feature, text] : changed) {
        FeatureState& state = states_[feature];
        if (isSaved) {
            state.saved = std::move(text);
        } else {
            state.value = *JsonNode::Parse(state.saved);
        }
    }
    return isSaved;
}

// A kill between two files would leave goods granted and their receipt open, or the reverse. So a change of several
// files stands in the journal until the last of them is written.
bool World::WriteTogether(const std::map<std::string, std::string>& texts) const {
    const bool needsJournal = texts.size() > 1;
    if (needsJournal) {
        JsonNode journal;
        for (const auto& [feature, text] : texts) journal.Set(feature, text);
        if (!Write(journalName, journal.Dump())) return false;
    }
    auto unwritten = texts.begin();
    while (unwritten != texts.end() && Write(unwritten->first, unwritten->second)) ++unwritten;
    const bool isWritten = unwritten == texts.end();
    for (auto written = texts.begin(); !isWritten && written != unwritten; ++written) {
        Write(written->first, states_.at(written->first).saved);
    }
    if (needsJournal) RemovePath(PathOf(journalName));
    return isWritten;
}

void World::FinishInterruptedSave() const {
    const JsonNode journal = JsonNode::Parse(ReadFile(PathOf(journalName)).value_or("")).ValueOr({});
    for (const auto& [feature, text] : journal.Members()) Write(feature, text.AsString());
    RemovePath(PathOf(journalName));
}

bool World::Write(const std::string& feature, const std::string& text) const {
    const auto written = WriteFileAtomically(PathOf(feature), text, FileAccess::OwnerOnly);
    if (!written) Print(Format("The state of {} was not saved: {}", feature, written.Message()));
    return static_cast<bool>(written);
}

int World::NextId(std::string_view counter) {
    JsonNode& counters = State("counters");
    return counters.Set(counter, counters[counter].AsInt() + 1).AsInt();
}

DateTime World::Now() const {
    return RealTime() + clockLead_;
}

DateTime World::RealTime() {
    using namespace std::chrono;
    const auto elapsed = duration_cast<milliseconds>(system_clock::now().time_since_epoch());
    return DateTime::FromUnixSeconds(0) + TimeSpan{elapsed.count() * (TimeSpan::ticksPerSecond / 1000)};
}

void World::AdvanceClock(double seconds) {
    const TimeSpan finalLead = clockLead_ + TimeSpan::FromSeconds(seconds);
    const DateTime end = RealTime() + finalLead;
    while (!laterActions_.empty() && laterActions_.begin()->first <= end) {
        clockLead_ = std::max(clockLead_, laterActions_.begin()->first - RealTime());
        RunDueActions();
    }
    clockLead_ = finalLead;
}

void World::After(double seconds, LaterAction action) {
    laterActions_.emplace(Now().AddSeconds(seconds), std::move(action));
}

void World::RunDueActions() {
    const DateTime now = Now();
    while (!laterActions_.empty() && laterActions_.begin()->first <= now) {
        const LaterAction action = std::move(laterActions_.extract(laterActions_.begin()).mapped());
        try {
            action(*this);
        } catch (const std::exception& failure) {
            Log::Error("[StandIn] An action that was put off failed: {}", failure.what());
        }
    }
}

SocketSpace& World::Sockets(const std::string& space) {
    return sockets_.Space(space);
}

void World::Announce(const std::string& service, Endpoint endpoint) {
    State("ports").Set(service, endpoint.port);
    endpoints_[service] = std::move(endpoint);
}

int World::FormerPort(const std::string& service) {
    return State("ports")[service].AsInt();
}

Endpoint World::EndpointOf(const std::string& service) const {
    const auto found = endpoints_.find(service);
    return found == endpoints_.end() ? Endpoint() : found->second;
}

std::string World::MediaAddress(std::string_view sprite) const {
    return Format("{}/media/{}.png", EndpointOf("backend").Address("http"), sprite);
}

void World::Print(const std::string& line) const {
    Call(console_, line);
}

void World::AddSamples() {
    hasSamples_ = true;
    SampleContent::SeedAll(*this);
}

std::string World::PathOf(const std::string& feature) const {
    return Format("{}/{}.json", folder_, feature);
}

}  // namespace dezaz::standin
