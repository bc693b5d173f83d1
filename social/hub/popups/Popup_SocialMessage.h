#pragma once

#include "social/hub/popups/SocialBasePopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::social {

// One line on how something has ended.
class Popup_SocialMessage final : public SocialBasePopup {
public:
    static void Show(const std::string& text);

private:
    REFLECTED(Popup_SocialMessage)

    Ref<Label> message;
};

}  // namespace dezaz::social
