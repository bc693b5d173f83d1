/*
 * Opens the overlay on a popup canvas and turns both screen taps and the back key into the Tapped
 * signal. Both ways go through OnTap, which hides the hint before it emits, so a listener may show
 * the hint again.
 */
#include "meta/rewards/receiver/UnityRewardPresentationRootView.h"

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/input/Keyboard.h"
#include "foundation/app/ApplicationManager.h"
#include "foundation/ui/BackKeyClaim.h"

namespace dezaz::meta::rewards {

REFLECT(UnityRewardPresentationRootView, canvasGroup, content, overlayLiftHost, text, Operation(OnTap))

UnityRewardPresentationRootView& UnityRewardPresentationRootView::Open(const Template& prefab) {
    const auto holders = Scene::FindAll<foundation::PopupsCanvasHolderObject>();
    Expect(!holders.empty(),
           "No popup canvas was found in the active scene. The reward receiver only presents in the meta scene.");
    // The holder with id 0 is preferred, and otherwise the first one found serves; the check above
    // guarantees that there is one.
    const auto* main = FindIf(holders, [](const auto* holder) { return holder->id == 0; });
    return *Instantiate<UnityRewardPresentationRootView>(prefab, main ? *main : holders.front());
}

void UnityRewardPresentationRootView::Remove() {
    // Destroying the object leads to OnDestroyed, which emits Lost. Without this line an ordinary
    // close would be reported as a lost overlay.
    Lost.DisconnectAll();
    GetObject().Destroy();
}

void UnityRewardPresentationRootView::Update() {
    // A popup that has opened since lies over the overlay.
    const bool isInFront = GetObject().Parent()->Children().back() == &GetObject();
    if (!Keyboard::WentDown(Key::Back) || !isInFront) return;
    Global<foundation::BackKeyClaim>().isTaken = true;
    OnTap();
}

void UnityRewardPresentationRootView::OnTap() {
    SetHintShown(false);
    Tapped.Emit();
}

}  // namespace dezaz::meta::rewards
