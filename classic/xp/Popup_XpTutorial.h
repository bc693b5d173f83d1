#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::classic {

// What every act of a match is worth.
class Popup_XpTutorial final : public foundation::BasePopup {
public:
    void Setup();

private:
    REFLECTED(Popup_XpTutorial)

    Ref<SceneObject> rows;
};

}  // namespace dezaz::classic
