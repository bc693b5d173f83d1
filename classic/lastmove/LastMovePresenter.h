#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

struct InGameStaticConfigs;
struct LastMoveStruct;

// One last-move card. It lies face down until it is turned.
class LastMovePresenter final : public data::BasePresenter {
public:
    // Without a receiver the card cannot be picked.
    void Setup(const LastMoveStruct& card, const InGameStaticConfigs& art, Callback<LastMove> onPicked = {});
    void SetButtonInteractable(bool state);
    LastMove GetLastMove() const { return lastMove; }
    // Turns it, and then shows its name and what it does.
    void ShowCard();

    // What a throw turns and scales, within the card's own place.
    Ref<SceneObject> figure;

private:
    REFLECTED(LastMovePresenter)

    void OnClick() { Call(setLastMove, lastMove); }

    Ref<SkeletonGraphic> skeletonGraphic;
    Ref<Button> button;
    Ref<CanvasGroup> caption;
    Ref<Label> title;
    Ref<Label> description;
    Callback<LastMove> setLastMove;
    LastMove lastMove = LastMove::Default;
    std::string showCardSpine;
};

}  // namespace dezaz::classic
