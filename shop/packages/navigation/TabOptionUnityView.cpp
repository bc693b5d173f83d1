/*
 * Fills a tab with its section's title and pictures, and switches between its selected and
 * unselected looks. Setup gives both looks their pictures up front, so SetSelected only has to
 * toggle which one is active.
 */
#include "shop/packages/navigation/TabOptionUnityView.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "shop/packages/assets/ShopImage.h"
#include "shop/packages/sections/ShopSectionDto.h"

namespace dezaz::shop::packages {

REFLECT(TabOptionUnityView, Base(Component), button, activeSection, deactivatedSection, activeBackgroundImage,
        deactiveBackgroundImage, activeIconImage, deactiveIconImage, tabTitleText)

void TabOptionUnityView::Setup(const ShopSectionDto& section) {
    GetObject().SetName(section.slug + "-tab");
    tabTitleText->SetText(section.title);
    activeBackgroundImage->Show(section.backgroundImage);
    deactiveBackgroundImage->Show(section.deactiveBackgroundImage);
    activeIconImage->Show(section.icon);
    deactiveIconImage->Show(section.deactiveIcon);
}

void TabOptionUnityView::SetSelected(bool selected) {
    // The two are set as opposites, so one call is enough to put a tab right whatever its template
    // had active. TabNavigationUnityController calls this on all its tabs at each selection.
    activeSection->SetActive(selected);
    deactivatedSection->SetActive(!selected);
}

}  // namespace dezaz::shop::packages
