/*
 * Loads the shop page and refreshes its sections on later visits. Execute() hands out the running
 * task or starts Load(), which goes through SetupSections() until that has succeeded once and then
 * runs the section controllers side by side. A position in sections_ is also a panel id, so tabs,
 * panels and controllers must keep one order.
 */
#include "shop/packages/sections/OpenShopController.h"

#include <algorithm>

#include "data/services/loading/LoadingOverlay.h"
#include "engine/async/Tasks.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/startup/FeatureInitBufferService.h"
#include "shop/feature/catalogue/ShopRequesters.h"
#include "shop/feature/results/ShopDialogs.h"
#include "shop/packages/navigation/OpenShopAnimationUnityController.h"
#include "shop/packages/navigation/TabNavigationUnityController.h"

namespace dezaz::shop::packages {

OpenShopController::OpenShopController(Shop& shop, TabNavigationUnityController& tabs,
                                       OpenShopAnimationUnityController& animation)
    : shop_(&shop), tabs_(&tabs), animation_(&animation) {}

Task<bool> OpenShopController::Execute() {
    if (loading_.IsDone()) loading_ = Load();
    return loading_;
}

int OpenShopController::PanelIdOf(std::string_view slug) const {
    // Null entries are skipped but still counted: with {currency, null, daily}, the daily slug
    // gives 2.
    const auto found =
        std::ranges::find_if(sections_, [slug](const auto& each) { return each && each->data.section.slug == slug; });
    return found == sections_.end() ? -1 : static_cast<int>(found - sections_.begin());
}

Task<bool> OpenShopController::Load() {
    // Held back while cards are replaced. It is lifted after the catch, so a failed load cannot
    // leave the animation switched off.
    animation_->SetCanRunOpenShopAnimation(false);
    try {
        const data::OverlayScope overlay;
        if (!isShopInitialized_) co_await SetupSections();
        std::vector<Task<>> runs;
        for (const auto& section : sections_) {
            if (section) runs.push_back(section->Execute());
        }
        co_await WhenAll(runs);
    } catch (const Error& failure) {
        // Once the page is set up, a failed refresh ends here: the visit still gives true and no
        // dialog appears.
        Log::Error("[Shop Feature] {}", failure.what());
    }
    animation_->SetCanRunOpenShopAnimation(true);
    if (!isShopInitialized_) ShowShopDialog("server_connection_failure");
    co_return isShopInitialized_;
}

Task<> OpenShopController::SetupSections() {
    using namespace foundation;
    while (!ServiceLocator::Find<FeatureInitBufferService>().IsReady(feature_keys::shopConfiguration))
        co_await Delay(1000);

    Result<std::vector<ShopSectionDto>> reply = co_await RequestShopSections();
    std::vector<ShopSectionDto>& sections = *reply;
    std::erase_if(sections,
                  [](const ShopSectionDto& section) { return section.sectionStatus == SectionStatus::Unavailable; });
    // Lowest priority value first. Removal and sorting must precede the tabs, because the loop
    // below numbers the panels in this same order.
    std::ranges::sort(sections, {}, &ShopSectionDto::priority);

    tabs_->SetupTabNavigation(sections);
    for (int panelId = 0; const ShopSectionDto& section : sections) {
        SceneObject& panel = tabs_->GetPanelContentViewPlacement(panelId++);
        // Looked up before the push, so that a section cannot find itself. When an earlier section
        // with this slug has content, the later one keeps its tab but gets null.
        const bool isRepeated = PanelIdOf(section.slug) >= 0;
        sections_.push_back(isRepeated ? nullptr : ShopSectionController::Create({section, &panel, shop_, animation_}));
    }
    // Set last, so that a failed request leaves it false and the next visit sets up again.
    isShopInitialized_ = true;
}

}  // namespace dezaz::shop::packages
