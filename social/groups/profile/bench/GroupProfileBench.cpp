#include <benchmark/benchmark.h>

#include "engine/templates/Instantiate.h"
#include "social/groups/profile/SetupProfileComponent.h"
#include "social/groups/standin/GroupBook.h"
#include "social/groups/standin/GroupWire.h"
#include "social/hub/bench/SocialPageClient.h"
#include "standin/backend/SamplePlayers.h"

namespace dezaz::social {

namespace {

JsonNode GroupReply(standin::World& world, int members) {
    standin::GroupBook book(world);
    const int id = book.Found(standin::SamplePlayerId(0), "یاران همیشگی", "هر شب ساعت ده.");
    // The founder is sample player 0, so the loop starts at 1: for 50 members it gives the role to
    // players 1 to 49.
    for (int member = 1; member < members; ++member)
        book.SetRole(id, standin::SamplePlayerId(member), standin::GroupRole::Member);
    return standin::WireGroup(world, book.Get(id), standin::SamplePlayerId(0));
}

// Without its own request, so that the record given here stays.
SetupProfileComponent& MakeProfile(SceneObject& parent) {
    auto* profile = Instantiate<SetupProfileComponent>(Template::Find("Popup_GroupProfile"), parent);
    // OnStart calls Execute, so the component must be disabled before the first engine step can
    // start it.
    profile->SetEnabled(false);
    return *profile;
}

// Aims: under 8 ms with 50 members, and under 20 ms with 100.
void ReadAGroupAndBuildItsProfile(benchmark::State& state) {
    SocialPageClient client;
    const JsonNode reply = GroupReply(*client.standIns.GetBackend().Lock(), static_cast<int>(state.range(0)));
    SceneObject& area = client.player.WaitFor("ChatArea");
    for ([[maybe_unused]] auto iteration : state) {
        // This is part of the measured time. From the second pass on it removes the profile of the
        // pass before, so that profiles don't pile up.
        area.DestroyChildren();
        MakeProfile(area).SetupProfilePopup(GroupResponse::Read(reply));
        client.engine.Step();
    }
}
BENCHMARK(ReadAGroupAndBuildItsProfile)
    ->ArgName("members")
    ->Arg(50)
    ->Arg(100)
    ->Iterations(50)
    ->Unit(benchmark::kMillisecond);

// Aims: under 8 ms, and no object is added.
void FillAProfileOfFiftyAgainAfterAPromotion(benchmark::State& state) {
    SocialPageClient client;
    GroupResponse group = GroupResponse::Read(GroupReply(*client.standIns.GetBackend().Lock(), 50));
    SetupProfileComponent& profile = MakeProfile(client.player.WaitFor("ChatArea"));
    // Inactive components count too, so that objects that are added but hidden still show in the
    // figure.
    const auto countComponents = [&] {
        return std::ssize(profile.GetObject().GetComponentsInChildren<Component>(Inactive::Include));
    };
    profile.SetupProfilePopup(group);
    // Lets the first fill settle, so that its late objects aren't counted as added by the refills.
    client.engine.RunFor(1);
    const auto before = countComponents();
    group.Members[1].Role = "admin";
    for ([[maybe_unused]] auto iteration : state) {
        profile.SetupProfilePopup(group);
        client.engine.Step();
    }
    // The total over the whole run, not a mean per pass.
    state.counters["added"] = static_cast<double>(countComponents() - before);
}
BENCHMARK(FillAProfileOfFiftyAgainAfterAPromotion)->Iterations(50)->Unit(benchmark::kMillisecond);

}  // namespace

}  // namespace dezaz::social
