/*
 * Shows one card and turns it on request. Setup fills in the texts and the picture and plays the
 * animation of the back; ShowCard plays the turning animation, whose name Setup has kept so that
 * the configs are not needed again.
 */
#include "classic/lastmove/LastMovePresenter.h"

#include "classic/views/CardConfigs.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::classic {

REFLECT(LastMovePresenter, Base(Component), figure, skeletonGraphic, button, caption, title, description,
        Operation(OnClick))

void LastMovePresenter::Setup(const LastMoveStruct& card, const InGameStaticConfigs& art, Callback<LastMove> onPicked) {
    lastMove = card.lastMove;
    setLastMove = std::move(onPicked);
    showCardSpine = art.showCardSpine;
    title->SetText(card.title);
    description->SetText(card.description);
    // Tests the member and not the parameter, which has just been moved from.
    SetButtonInteractable(setLastMove != nullptr);
    skeletonGraphic->ReplaceSprite("front", Sprite(card.sprite));
    skeletonGraphic->Play(art.showCardBackSpine, Playback::Once);
}

void LastMovePresenter::SetButtonInteractable(bool state) {
    button->SetInteractable(state);
}

void LastMovePresenter::ShowCard() {
    skeletonGraphic->Play(showCardSpine, Playback::Once);
    caption->SetActive(true);
    // The caption fades in when the turn has ended, or at once if the animation's duration is not
    // known.
    Tweens::Fade(*caption, 1, 0.4f).SetDelay(skeletonGraphic->Duration(showCardSpine).value_or(0));
}

}  // namespace dezaz::classic
