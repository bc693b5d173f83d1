/*
 * Keeps at most one loading object: a second start is only logged, and one finish removes the
 * object however many starts came before.
 */
#include "classic/ui/LoadingHandlers.h"

#include "engine/base/Log.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::classic {

void UnityLoadingHandler::StartLoading() {
    if (loadingObject) return Log::Info("we have active loading!");
    loadingObject = Instantiate(Template::Find("Prefabs/Items/LoadingObject"));
}

void UnityLoadingHandler::FinishLoading() {
    // The reference is emptied as well, so that the next start can create a new object.
    if (const Ref<SceneObject> shown = std::exchange(loadingObject, nullptr)) shown->Destroy();
}

}  // namespace dezaz::classic
