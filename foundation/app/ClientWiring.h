#pragma once

#include <string>
#include <vector>

#include "engine/base/Action.h"

namespace dezaz {
class Component;
}

namespace dezaz::foundation {

struct CommonConfigDto;
struct DeepLink;

// It starts its work and later calls exactly one of the two: onComplete or onFail.
using StartupTask = Callback<Action, Action>;

// The places where the start-up must reach the features above it. app/wiring/ defines them, so that one which is
// missing stops the link.
struct ClientWiring {
    static void OnRootReady(Component& root);
    static void ApplyConfiguration(const CommonConfigDto& config);
    // All that the main menu needs of the backend.
    static std::vector<StartupTask> StartupTasks();
    // Whatever waits for the player on the main menu.
    static void QueueMainMenuPopups();
    // What follows after a delay ends with the owner.
    static void OpenLink(Component& owner, const DeepLink& link, const std::string& url);
    static void ResetStarterPack();
};

}  // namespace dezaz::foundation
