#include "meta/rewards/receiver/UnityRewardPresentationRootView.h"

#include "engine/base/Lists.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "foundation/app/ApplicationManager.h"

namespace dezaz::meta::rewards {

REFLECT(UnityRewardPresentationRootView, canvasGroup, content, overlayLiftHost, text, Operation(OnTap))

UnityRewardPresentationRootView& UnityRewardPresentationRootView::Open(const Template& prefab) {
    const auto holders = Scene::FindAll<foundation::PopupsCanvasHolderObject>();
    Expect(!holders.empty(),
           "No popup canvas was found in the active scene. The reward receiver only presents in the meta scene.");
    const auto* main = FindIf(holders, [](const auto* holder) { return holder->id == 0; });
    return *Instantiate<UnityRewardPresentationRootView>(prefab, main ? *main : holders.front());
}

void UnityRewardPresentationRootView::Remove() {
    Lost.DisconnectAll();
    GetObject().Destroy();
}

void UnityRewardPresentationRootView::OnTap() {
    SetHintShown(false);
    Tapped.Emit();
}

}  // namespace dezaz::meta::rewards
