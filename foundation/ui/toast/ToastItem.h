/*
 * A single toast, which shows the text of its model and removes itself when its time is up.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/ui/toast/ToastModel.h"

namespace dezaz {
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::foundation {

class ToastItem final : public Component {
public:
    void Setup(const ToastModel& item);
    // The text as given, without added line breaks, so that it can be compared with a new toast's.
    const std::string& Message() const { return message_; }
    // Fades out and goes.
    void Close();

private:
    REFLECTED(ToastItem)

    void OnEnabled() override;

    Ref<CanvasGroup> panel;
    Ref<Label> text;
    std::string message_;
    float duration_ = 3;
};

}  // namespace dezaz::foundation
