/*
 * Listens to the scroll view on its own object and calls the action when the position comes within
 * a quarter of the chosen end.
 */
#include "data/assets/widgets/LoadObjectsScrollView.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz::data {

REFLECT(LoadObjectsScrollView, Base(Component), isEndLessFromUp, isEndLessFromDown)

void LoadObjectsScrollView::OnCreated() {
    Ref(GetObject().GetComponent<ScrollView>())->onValueChanged.Connect(this, &LoadObjectsScrollView::OnScrolled);
}

void LoadObjectsScrollView::OnScrolled(Vec2 position) {
    // Loads at y of 0.25 or less for the lower end, or 0.75 or more for the upper; with both flags
    // set, only the lower counts.
    const bool isNearEnd = isEndLessFromDown ? position.y <= THRESHOLD : isEndLessFromUp && position.y >= 1 - THRESHOLD;
    // Without an action nobody would ever finish the loading.
    if (!isNearEnd || !_canLoadMore || _isLoading || !_onEndReached) return;
    // Set before the call, so that an action that calls FinishLoading at once is not overruled.
    _isLoading = true;
    Call(_onEndReached);
}

}  // namespace dezaz::data
