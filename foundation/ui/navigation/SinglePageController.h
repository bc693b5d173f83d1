#pragma once

#include "engine/reflect/Reflected.h"
#include "foundation/ui/BaseView.h"
#include "foundation/ui/navigation/SectionType.h"

namespace dezaz::foundation {

// A page of the main menu's strip. It takes the focus in PrepareState and gives it up in OnBeforeStateChange.
class SinglePageController : public BaseView {
public:
    // The menu stays blocked until these two call back.
    virtual void PrepareState(Action onPrepared) = 0;
    virtual void OnBeforeStateChange(Action onFinished) = 0;
    // Only with the focus, and only when no popup was open as the key went down.
    virtual void OnBackButtonPressed() = 0;
    // Called while the page slides in, to open targetSectionType.
    virtual void GoToSection() {}

    void SetIsFocused(bool focused);
    bool IsFocused() const { return isFocused; }

    Section targetSectionType;

protected:
    // An heir that overrides it calls this one.
    void Update() override;

    bool isFocused = false;
    int targetSection = 0;

private:
    REFLECTED(SinglePageController)
    static constexpr int notPressed = -1;

    int openPopupsCount_ = notPressed;
};

}  // namespace dezaz::foundation
