/*
 * Holds one overlay for the whole program and switches it on and off. Without a host, showing and
 * hiding do nothing and it counts as not visible; a new host does not take over the old one's
 * state.
 */
#include "rooms/service/LoadingOverlayPresenter.h"

#include "engine/base/Global.h"
#include "engine/scene/SceneObject.h"

namespace dezaz::rooms::LoadingOverlayPresenter {
namespace {

struct OverlayHost {
    Ref<SceneObject> overlay;
};

void SetVisible(bool visible) {
    if (const Ref<SceneObject>& overlay = Global<OverlayHost>().overlay) overlay->SetActive(visible);
}

}  // namespace

void SetHost(Ref<SceneObject> overlay) {
    Global<OverlayHost>().overlay = overlay;
}

void Show() {
    SetVisible(true);
}

void Hide() {
    SetVisible(false);
}

bool IsVisible() {
    const Ref<SceneObject>& overlay = Global<OverlayHost>().overlay;
    return overlay && overlay->IsActiveSelf();
}

}  // namespace dezaz::rooms::LoadingOverlayPresenter
