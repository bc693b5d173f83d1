#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"

namespace dezaz::data {

// Gives the back key to a panel that is no PopupView, while no popup is open and nothing is being typed.
class BackKey final : public Component {
private:
    REFLECTED(BackKey)
    void Update() override;

    WidgetEvent<> onBack;
};

}  // namespace dezaz::data
