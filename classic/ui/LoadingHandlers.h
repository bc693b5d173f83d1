#pragma once

#include "engine/base/Ref.h"

namespace dezaz {
class SceneObject;
}

namespace dezaz::classic {

// Shows that a request is under way.
class LoadingHandler {
public:
    virtual ~LoadingHandler() = default;

    virtual void StartLoading() = 0;
    virtual void FinishLoading() = 0;
};

// Blocks the screen with a spinner of its own, apart from the loading overlay.
class UnityLoadingHandler final : public LoadingHandler {
public:
    void StartLoading() override;
    void FinishLoading() override;

private:
    Ref<SceneObject> loadingObject;
};

class FakeLoadingHandler final : public LoadingHandler {
public:
    void StartLoading() override {}
    void FinishLoading() override {}
};

}  // namespace dezaz::classic
