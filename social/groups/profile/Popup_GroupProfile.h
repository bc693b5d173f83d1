#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::social {

class SetupMenuComponent;

// Shows the open group; SetupProfileComponent fills it.
class Popup_GroupProfile final : public foundation::BasePopup {
public:
    void Back() override;

private:
    REFLECTED(Popup_GroupProfile)

    Ref<SetupMenuComponent> memberMenu;
};

}  // namespace dezaz::social
