/*
 * Puts the given title and description into the tutorial popup, and calls SetMaxScale once both
 * are in place.
 */
#include "meta/seasonpass/page/Popup_SeasonPassTutorial.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta::season {

REFLECT(Popup_SeasonPassTutorial, Base(foundation::BasePopup), title, description)

void Popup_SeasonPassTutorial::Setup(const std::string& titleText, const std::string& descriptionText) {
    title->SetText(titleText);
    description->SetText(descriptionText);
    SetMaxScale();
}

}  // namespace dezaz::meta::season
