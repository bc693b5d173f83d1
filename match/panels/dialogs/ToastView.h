#pragma once

#include "engine/base/Signal.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::match {

class ToastView final : public UnityView {
public:
    // The duration counts from the start of the fade-in.
    void Show(const std::string& message, float duration);
    // Fades out and goes.
    void Close();
    // Vanishes at once, without raising Closed.
    void ResetView() override;

    Signal<> Closed;

private:
    REFLECTED(ToastView)

    void StopFading();

    Ref<CanvasGroup> panel;
    Ref<Label> text;
};

}  // namespace dezaz::match
