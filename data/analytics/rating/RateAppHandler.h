#pragma once

#include "foundation/locator/Service.h"

namespace dezaz::data {

// Knows whether to ask the player for a rating: after a win in this run, until he has rated or refused.
class RateAppHandler final : public Object, public foundation::Service {
public:
    void TagToShowRatePopup() { mustShowRatePopup = true; }
    bool MustShowRatePopup() const;
    void TagThatRateWasShown(bool mustNeverShowAgain);

private:
    static constexpr const char* prefsKey = "has_rated_before";

    bool mustShowRatePopup = false;
};

}  // namespace dezaz::data
