#include "standin/backend/SampleContent.h"

#include "standin/backend/RouteHelpers.h"
#include "standin/backend/World.h"

namespace dezaz::standin {
namespace {

// By order and name. Filled before main starts and only read afterwards.
auto& RegisteredSampleContent() {
    static std::map<std::pair<int, std::string_view>, SampleContent::Steps> content;
    return content;
}

}  // namespace

SampleContent::SampleContent(std::string_view name, Steps steps) {
    RegisteredSampleContent()[{steps.order, name}] = steps;
}

void SampleContent::SeedAll(World& world) {
    for (const auto& [key, steps] : RegisteredSampleContent()) {
        if (!steps.seed || world.State("seeded").Contains(key.second)) continue;
        steps.seed(world);
        world.State("seeded").Set(key.second, true);
    }
}

void SampleContent::WelcomeAll(World& world, int playerId) {
    for (const auto& [key, steps] : RegisteredSampleContent()) {
        try {
            if (steps.welcome) steps.welcome(world, playerId);
        } catch (const Refused&) {
            // The states are files of their own: a kill may have saved this welcome, but not the account it was for.
        }
    }
}

}  // namespace dezaz::standin
