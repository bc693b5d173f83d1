#pragma once

#include "engine/base/Ref.h"

namespace dezaz {
class SceneObject;
}

// The rooms' own overlay, which blocks all taps. It is not counted: the last call decides.
namespace dezaz::rooms::LoadingOverlayPresenter {

void SetHost(Ref<SceneObject> overlay);
void Show();
void Hide();
bool IsVisible();

// Shows it until the end of the scope, however that comes.
struct Scope {
    Scope() { Show(); }
    Scope(const Scope&) = delete;
    ~Scope() { Hide(); }
};

}  // namespace dezaz::rooms::LoadingOverlayPresenter
