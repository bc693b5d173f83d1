#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class Toggle;
}  // namespace dezaz

namespace dezaz::social {

// A bar of tabs over as many panels. A panel loads its content when it is first, or each time it is, shown.
class Popup_Donation : public SocialBasePopup {
    REFLECTED(Popup_Donation)

    void OnCreated() override;

    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<SceneObject>> viewPanels;
};

}  // namespace dezaz::social
