#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Action.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta {

// Shows how long a discount still runs. Disabling it stops the count.
class MatchEntryDiscountCountdownTimer final : public Component {
public:
    void StartCountdown(std::int64_t discountEndTimeUtc, Action onDiscountEnded);
    void StopCountdown();
    // The seconds come first, since the label runs from the right.
    static std::string FormatRemainingTime(std::int64_t totalSeconds);

private:
    REFLECTED(MatchEntryDiscountCountdownTimer)

    void OnDisabled() override { StopCountdown(); }

    Ref<data::CountdownLabel> remainingTimeLabel;
};

}  // namespace dezaz::meta
