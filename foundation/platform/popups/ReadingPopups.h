#pragma once

#include "foundation/ui/BasePopup.h"

// Popups whose whole content is their template.
namespace dezaz::foundation {

class Popup_Rules final : public BasePopup {
public:
    void ClosePopup() { Dismiss(); }
};

class Popup_Tutorial final : public BasePopup {
public:
    void ClosePopup() { Dismiss(); }
};

}  // namespace dezaz::foundation
