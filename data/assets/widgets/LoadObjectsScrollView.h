#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

// Asks for the next page when the scroll view on its object nears its endless end: once, until FinishLoading.
class LoadObjectsScrollView final : public Component {
    REFLECTED(LoadObjectsScrollView)

public:
    void SetScrollEndReachedAction(Action action) { _onEndReached = std::move(action); }
    void SetCanLoadMore(bool canLoadMore) { _canLoadMore = canLoadMore; }
    void FinishLoading() { _isLoading = false; }

private:
    static constexpr float THRESHOLD = 0.25f;

    void OnCreated() override;
    void OnScrolled(Vec2 position);

    bool isEndLessFromUp = false;
    bool isEndLessFromDown = false;
    Action _onEndReached;
    bool _isLoading = false;
    bool _canLoadMore = true;
};

}  // namespace dezaz::data
