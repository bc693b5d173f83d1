#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

namespace dezaz::foundation {
class PagesHolderAndNavigator;
}

namespace dezaz::shop {

// The asset Configuration/ShopPage.
struct ShopPageConfig {
    Template page;
};

// Before the menu is loaded: overrules the asset for this run.
void UseSinglePageShop();

// Puts the shop page that the build has chosen into the menu's strip.
class ShopPageSlot final : public Component {
    REFLECTED(ShopPageSlot)

    void OnCreated() override;

    std::shared_ptr<const ShopPageConfig> config;
    Ref<foundation::PagesHolderAndNavigator> navigator;
};

}  // namespace dezaz::shop
