#pragma once

#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Signal.h"
#include "rooms/tutorial/RoomTutorialStep.h"

namespace dezaz::rooms {

class RoomTutorialTargetBinder;

// The marked objects by key, in any letter case. It tells the tour of those that come and go.
class RoomTutorialTargetRegistry {
public:
    static void Register(RoomTutorialTargetBinder& target);
    static void Unregister(RoomTutorialTargetBinder& target);
    // The available ones from the oldest on, or a preferred one alone.
    static std::vector<RoomTutorialTargetBinder*> GetAll(std::string_view targetKey);
    // The newest of them, or null.
    static RoomTutorialTargetBinder* TryGet(std::string_view targetKey);
    static bool TryInvokeTargetAction(std::string_view targetKey);

private:
    static std::vector<Ref<RoomTutorialTargetBinder>>& Targets();

    std::vector<Ref<RoomTutorialTargetBinder>> targets_;
};

}  // namespace dezaz::rooms
