#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

class ToggleButton;

// Lets a player who owns a golden name show or hide it; for any other it is not there.
class ProfileGoldenNameTogglePresenter final : public Component {
    REFLECTED(ProfileGoldenNameTogglePresenter)

public:
    // The callback hears a flip at once, and hears the old value again when the server refuses.
    void Setup(Callback<bool> onVisibilityChanged);

private:
    void OnToggleChanged(bool isNameThemeVisible);
    void SendVisibilityRequest(bool isNameThemeVisible);
    void ShowStandingVisibility();

    Ref<ToggleButton> goldenNameToggleButton;
    Callback<bool> onVisibilityChanged_;
};

}  // namespace dezaz::data
