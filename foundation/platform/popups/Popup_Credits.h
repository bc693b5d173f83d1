#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::foundation {

struct CreditsData {
    std::string title;
    std::vector<std::string> participants;
};

struct CreditsConfig {
    std::vector<CreditsData> aboutData;
};

// Who made the game, and below that the licences of the art and fonts, which ask to be shown.
class Popup_Credits final : public BasePopup {
public:
    Popup_Credits* Setup();
    void ClosePopup() { Dismiss(); }

private:
    REFLECTED(Popup_Credits)

    std::shared_ptr<const CreditsConfig> creditsConfig;
    Ref<Label> detailText;
    Ref<Label> licencesText;
};

}  // namespace dezaz::foundation
