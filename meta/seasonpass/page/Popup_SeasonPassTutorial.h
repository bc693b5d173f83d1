/*
 * Declares a popup with a title and a description, both filled by Setup, which the opener calls
 * after opening it.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta::season {

class Popup_SeasonPassTutorial final : public foundation::BasePopup {
public:
    void Setup(const std::string& titleText, const std::string& descriptionText);

private:
    REFLECTED(Popup_SeasonPassTutorial)

    Ref<Label> title, description;
};

}  // namespace dezaz::meta::season
