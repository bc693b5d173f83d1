/*
 * Fades the password row in or out and keeps it active for as long as any of it shows.
 */
#include "rooms/views/PasswordRow.h"

#include "data/services/widgets/FixedCustomRTLInputField.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

REFLECT(PasswordRow, Base(Component), As(input, "passwordInput"), group_, fadeDuration_)

void PasswordRow::SetShown(bool isShown) {
    // Stops a fade still running, so that an earlier hiding does not work against a new showing.
    fade_.Kill();
    if (isShown) SetActive(true);
    fade_ = Tweens::Fade(*group_, isShown ? 1 : 0, fadeDuration_).SetEase(Ease::Linear).OnComplete([this, isShown] {
        SetActive(isShown);
    });
}

}  // namespace dezaz::rooms
