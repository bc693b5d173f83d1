/*
 * Swaps the hat's sprite and fades it in from transparent over half a second, or switches the
 * image off at once.
 */
#include "match/board/seats/PlayerRoleCosmeticView.h"

#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {

REFLECT(PlayerRoleCosmeticView, cosmeticImage)

void PlayerRoleCosmeticView::PutOn(std::string_view hat) {
    // A fade still running for an earlier hat would go on writing the alpha that is reset below.
    Tweens::KillAll(cosmeticImage.Get());
    cosmeticImage->SetSprite(Sprite::Find(hat));
    cosmeticImage->SetAlpha(0);
    cosmeticImage->SetActive(true);
    Tweens::Fade(*cosmeticImage, 1, 0.5f);
}

void PlayerRoleCosmeticView::HideRoleCosmetic() {
    cosmeticImage->SetActive(false);
}

}  // namespace dezaz::match
