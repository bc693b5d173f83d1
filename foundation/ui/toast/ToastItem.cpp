/*
 * Runs the life of one toast: Setup fills it and switches it on, OnEnabled fades it in and starts
 * its clock, and Close fades it out and destroys it.
 */
#include "foundation/ui/toast/ToastItem.h"

#include "engine/base/Utf8.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::foundation {
namespace {

constexpr float toastFadeSeconds = 0.5f;
constexpr size_t toastLineLength = 50;

// Between words only: a Persian word that is cut in two loses its joins.
std::string BreakIntoLines(std::string_view text) {
    std::u32string points = DecodeUtf8(text);
    size_t lineStart = 0, lastBlank = 0;
    for (size_t index = 0; index < points.size(); ++index) {
        if (points[index] == U'\n') lineStart = index + 1;
        if (points[index] == U' ') lastBlank = index;
        // Breaks at the last blank once a line has reached 50 characters. A word longer than that
        // has no blank to break at and stays whole.
        if (index >= lineStart + toastLineLength && lastBlank > lineStart) {
            points[lastBlank] = U'\n';
            lineStart = lastBlank + 1;
        }
    }
    return EncodeUtf8(points);
}

}  // namespace

REFLECT(ToastItem, panel, text)

void ToastItem::Setup(const ToastModel& item) {
    message_ = item.text;
    duration_ = item.duration;
    text->SetText(BreakIntoLines(message_));
    // Before SetActive, as OnEnabled fades in from the present alpha.
    panel->SetAlpha(0);
    SetActive(true);
}

void ToastItem::OnEnabled() {
    Tweens::Fade(*panel, 1, toastFadeSeconds);
    RunAfter(duration_, [this] { Close(); });
}

void ToastItem::Close() {
    // Stops the clock and the fade-in, so that Close is not called again and no two fades compete.
    StopAllRoutines();
    Tweens::KillAll(panel.Get());
    Tweens::Fade(*panel, 0, toastFadeSeconds).OnComplete([this] { GetObject().Destroy(); });
}

}  // namespace dezaz::foundation
