/*
 * Swaps the icon of a seat's emote button by shrinking and regrowing it, and makes the button
 * pressable or not.
 */
#include "match/board/emotes/PlayerEmoteButtonView.h"

#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::match {

REFLECT(PlayerEmoteButtonView, Base(ButtonView), icon)

void PlayerEmoteButtonView::SetIcon(const Sprite& emoteIcon) {
    // Otherwise the callback of an earlier swap could still put its older sprite over the new one.
    change_.Kill();
    change_ = Sequence(this)
                  .Append(Tweens::Scale(icon->GetObject(), 0, 0.5f))
                  .AppendCallback([this, emoteIcon] {
                      // The sprite changes at scale 0, where the switch cannot be seen.
                      icon->SetSprite(emoteIcon);
                      icon->SetColor(Color::White());
                  })
                  .Append(Tweens::Scale(icon->GetObject(), 1.5f, 0.5f).SetEase(Ease::InQuad));
}

void PlayerEmoteButtonView::SetPressable(bool isPressable) {
    button->SetInteractable(isPressable);
}

}  // namespace dezaz::match
