/*
 * Lets callers hand a deep link to a popup they know only by this interface.
 */
#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::social {

class Popup_ShareSpectatorDeepLink : public foundation::BasePopup {
public:
    virtual void Setup(const std::string& deepLink) = 0;
};

}  // namespace dezaz::social
