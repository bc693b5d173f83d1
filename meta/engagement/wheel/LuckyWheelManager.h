#pragma once

#include <optional>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/base/DateTime.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// A reward package, as far as the wheel shows it: its first item.
struct LuckyWheelSlot {
    int id = 0;
    std::string name;
    int amount = 0;
    std::string imageId;
};

class LuckyWheelManager final : public Object, public foundation::Service {
public:
    // Behind the loading overlay.
    void GetRewardsFromServer(Action onComplete, Action onFail);
    // After a failure the time stays as it was.
    Task<> GetNextAvailableSpinTimeFromServer();
    // Spins, behind the loading overlay, and gives the id of the package that the server has paid.
    Task<std::optional<int>> GetSingleClaimedRewardFromServer();

    const std::vector<LuckyWheelSlot>& Slots() const { return slots_; }
    DateTime NextSpinTime() const { return nextSpinTime_; }

private:
    int luckyWheelId_ = 0;
    std::vector<LuckyWheelSlot> slots_;
    DateTime nextSpinTime_;
};

}  // namespace dezaz::meta
