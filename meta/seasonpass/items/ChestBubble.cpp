#include "meta/seasonpass/items/ChestBubble.h"

#include "engine/graphics/Canvas.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/seasonpass/items/SeasonPassRewardView.h"

namespace dezaz::meta::season {

REFLECT(ChestBubble, itemTemplate, openBubbleSortingOffset)

void ChestBubble::Open(const std::vector<Reward>& items) {
    constexpr float scalingSeconds = 0.5f, openSeconds = 3;
    for (const Reward& item : items)
        Instantiate<SeasonPassRewardView>(itemTemplate, this)->Show(SeasonPassReward::Single(item), Plan::Free);

    popup_ = foundation::Popups().CurrentPopup();
    // A canvas of its own lifts it over the neighbouring rows and out of the list's mask.
    Canvas& below = *Ref(GetObject().GetComponentInParent<Canvas>());
    Canvas& own = GetObject().EnsureComponent<Canvas>();
    own.SetOverrideSorting(true);
    own.SetSortingLayer(below.GetSortingLayer());
    own.SetSortingOrder(below.SortingOrder() + openBubbleSortingOffset);

    // It spreads towards the middle of the screen.
    const bool isOnTheRight = GetTransform().WorldPosition().x > below.RootCanvas().GetTransform().WorldPosition().x;
    GetTransform().SetPivot({isOnTheRight ? 0.8f : 0.2f, 0});
    GetTransform().SetScale(0);
    Sequence(this)
        .Append(Tweens::Scale(GetObject(), 1.f, scalingSeconds).SetEase(Ease::OutBack))
        .AppendInterval(openSeconds)
        .Append(Tweens::Scale(GetObject(), 0.f, scalingSeconds))
        .AppendCallback([this] { GetObject().Destroy(); });
}

// Its canvas would lie over the next popup too.
void ChestBubble::Update() {
    if (foundation::Popups().CurrentPopup() != popup_.Get()) GetObject().Destroy();
}

}  // namespace dezaz::meta::season
