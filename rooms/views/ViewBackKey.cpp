/*
 * Polls for the back key, finds the last visible view in the order of the roots and their
 * children, and hands it the key.
 */
#include "rooms/views/ViewBackKey.h"

#include "engine/base/Global.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/ui/BackKeyClaim.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "rooms/service/LoadingOverlayPresenter.h"
#include "rooms/tutorial/RoomTutorialInputGate.h"
#include "rooms/views/View.h"

namespace dezaz::rooms {

REFLECT(ViewBackKey, Base(Component))

void ViewBackKey::Update() {
    if (!Keyboard::WentDown(Key::Back)) return;

    View* front = nullptr;
    for (const ViewRoot* root : GetObject().GetComponentsInChildren<ViewRoot>()) {
        for (const SceneObject* child : root->GetObject().Children()) {
            // A later hit replaces an earlier one, so the view in the last place wins.
            if (View* view = child->GetComponent<View>(); view && view->IsVisible()) front = view;
        }
    }
    if (!front || foundation::Popups().GetOpenPopupCount() > 0) return;
    // Claimed before the two checks below, so a press that the loading overlay or the tutorial
    // swallows still counts as taken.
    Global<foundation::BackKeyClaim>().isTaken = true;
    if (LoadingOverlayPresenter::IsVisible()) return;
    if (RoomTutorialInputGate::AllowsFreeInteraction()) front->OnBack();
}

}  // namespace dezaz::rooms
