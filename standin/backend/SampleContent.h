#pragma once

#include <string_view>

namespace dezaz::standin {

class World;

// What makes a feature look lived in, as a constant at file scope. None of it runs until World::AddSamples.
//
//   const SampleContent sampleClans("clans", {.seed = FoundSampleClans, .welcome = InviteToSampleClan});
struct SampleContent {
    struct Steps {
        // Runs once for a state folder.
        void (*seed)(World& world) = nullptr;
        // Runs for each new account. It must not create another.
        void (*welcome)(World& world, int playerId) = nullptr;
        // The lower runs first.
        int order = 0;
    };

    SampleContent(std::string_view name, Steps steps);

    static void SeedAll(World& world);
    static void WelcomeAll(World& world, int playerId);
};

}  // namespace dezaz::standin
