#pragma once

#include <map>
#include <vector>

#include "data/views/UnityView.h"
#include "match/scene/GameplayState.h"

namespace dezaz::match {

// Lets a later phase take away the views that an earlier one put on the table.
class UIStateCleaner {
public:
    // Null, and a view that is filed there already, are ignored.
    void RegisterViewToGetClean(GameplayState state, Ref<data::View> view);
    // Resets the state's views in the order of their filing. They stay filed.
    void CleanState(GameplayState state);
    void CleanStates(std::initializer_list<GameplayState> states);

private:
    std::map<GameplayState, std::vector<Ref<data::View>>> readyToCleanViews_;
};

}  // namespace dezaz::match
