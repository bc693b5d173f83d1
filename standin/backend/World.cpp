#include "standin/backend/World.h"

#include <ctime>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace dezaz::standin {

std::string Endpoint::Address(std::string_view scheme) const {
    return Format("{}://{}:{}", scheme, host, port);
}

World::World(std::string folder, Console console) : folder_(std::move(folder)), console_(std::move(console)) {}

JsonNode& World::State(const std::string& feature) {
    const auto [entry, isNew] = states_.try_emplace(feature);
    FeatureState& state = entry->second;
    if (isNew) {
        if (!folder_.empty()) state.saved = ReadFile(PathOf(feature)).value_or("{}");
        state.value = JsonNode::Parse(state.saved).ValueOr(JsonNode::Object());
    }
    state.wasHandedOut = true;
    return state.value;
}

void World::SaveChanges() {
    if (folder_.empty()) return;
    for (auto& [feature, state] : states_) {
        if (!std::exchange(state.wasHandedOut, false)) continue;
        std::string text = state.value.Dump();
        if (text == state.saved) continue;
        if (const auto written = WriteFileAtomically(PathOf(feature), text, FileAccess::OwnerOnly)) {
            state.saved = std::move(text);
        } else {
            Log::Error("[StandIn] The state of {} was not saved: {}", feature, written.Message());
        }
    }
}

void World::Announce(const std::string& service, Endpoint endpoint) {
    endpoints_[service] = std::move(endpoint);
}

Endpoint World::EndpointOf(const std::string& service) const {
    const auto found = endpoints_.find(service);
    return found == endpoints_.end() ? Endpoint() : found->second;
}

void World::Print(const std::string& line) const {
    Call(console_, line);
}

DateTime World::Now() {
    return DateTime::FromUnixSeconds(static_cast<double>(std::time(nullptr)));
}

std::string World::PathOf(const std::string& feature) const {
    return Format("{}/{}.json", folder_, feature);
}

}  // namespace dezaz::standin
