/*
 * Shows a note that scales and fades in, holds, fades out and then deactivates itself. Configure
 * sets the text and hold time that the next Show uses.
 */
#include "meta/ecosystem/OmvexaTooltip.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::meta::ecosystem {

REFLECT(OmvexaTooltip, note, holdSeconds, fadeOutSeconds, Operation(Show))

void OmvexaTooltip::Configure(const std::string& text, float seconds) {
    if (!IsBlank(text)) note->SetText(text);
    // Zero or a negative time falls back to the usual 3 seconds.
    holdSeconds = seconds > 0 ? seconds : usualSeconds;
}

void OmvexaTooltip::Show() {
    // A sequence still running would otherwise hide the note in the middle of its new showing.
    showing_.Kill();
    SetActive(true);
    CanvasGroup& group = GetObject().EnsureComponent<CanvasGroup>();
    group.SetAlpha(0);
    GetTransform().SetScale(0.8f);
    // The fade-in runs alongside the scaling, so with the default times the whole takes 0.25 + 3 +
    // 0.2 = 3.45 seconds.
    showing_ = Sequence(this)
                   .Append(Tweens::Scale(GetObject(), 1.f, 0.25f).SetEase(Ease::OutBack))
                   .Join(Tweens::Fade(group, 1, 0.2f))
                   .AppendInterval(holdSeconds)
                   .Append(Tweens::Fade(group, 0, fadeOutSeconds))
                   .AppendCallback([this] { SetActive(false); })
                   .InRealTime();
}

}  // namespace dezaz::meta::ecosystem
