#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::shop::offers {

// The starter packs on the home page: their icon, the popup that opens by itself once, and the reminders.
class StarterPackPresenter final : public Component {
public:
    // The icon stays for as long as a pack is on offer.
    void TrySetStarterPackMenuIcon(SceneObject& parent);

private:
    REFLECTED(StarterPackPresenter)

    void OnStart() override;

    Template starterPackMainMenuIcon;
};

}  // namespace dezaz::shop::offers
