/*
 * Files views under the state they belong to and resets them together when that state is cleaned.
 * Cleaning does not take a view off its list, so it is reset again the next time.
 */
#include "match/scene/UIStateCleaner.h"

#include <algorithm>

namespace dezaz::match {

void UIStateCleaner::RegisterViewToGetClean(GameplayState state, Ref<data::View> view) {
    std::vector<Ref<data::View>>& views = readyToCleanViews_[state];
    // Drops references that have become null, so the lists do not grow with dead views; the check
    // below keeps a view from being filed twice.
    std::erase(views, nullptr);
    if (view && std::ranges::find(views, view) == views.end()) views.push_back(std::move(view));
}

void UIStateCleaner::CleanState(GameplayState state) {
    // A copy, since a reset may file further views.
    for (const Ref<data::View>& view : std::vector(readyToCleanViews_[state])) {
        if (view) view->ResetView();
    }
}

void UIStateCleaner::CleanStates(std::initializer_list<GameplayState> states) {
    for (GameplayState state : states) CleanState(state);
}

}  // namespace dezaz::match
