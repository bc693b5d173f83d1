/*
 * Declares a popup that needs a single call to Setup, after which its routine runs through to the
 * dismissal.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class CanvasGroup;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

class TextAnimateWriter;

// The night's letter unrolls, writes itself, and rolls up again.
class Popup_KestruneLetter final : public foundation::BasePopup {
public:
    void Setup(std::string message, Callback<const std::string&> onReport);

private:
    REFLECTED(Popup_KestruneLetter)

    Routine Read();
    // Starts the animation and returns a pause of its length, or of zero if the skeleton reports
    // no duration.
    Pause Animate(const std::string& animation);
    void OnSendReportButton();

    Ref<SkeletonGraphic> letterSkeletonGraphic;
    Ref<CanvasGroup> texts;
    Ref<Label> messageText;
    Ref<TextAnimateWriter> textAnimate;
    Ref<SceneObject> reportButton;
    // Kept as a member because the routine and the report both read it after Setup has returned.
    std::string letterMessage;
    Callback<const std::string&> onReport_;
};

}  // namespace dezaz::classic
