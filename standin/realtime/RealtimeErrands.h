#pragma once

#include <functional>
#include <mutex>
#include <utility>
#include <vector>

namespace dezaz::standin {

class RealtimeService;

// What the backend's routes ask of the realtime service. They cannot wait for it, since its thread locks the world.
//
//   world.Memory<RealtimeErrands>().Post([=](RealtimeService& service) { service.SeatAgent(room, uuid); });
class RealtimeErrands {
public:
    using Errand = std::function<void(RealtimeService&)>;

    void Post(Errand errand) {
        const std::lock_guard lock(mutex_);
        waiting_.push_back(std::move(errand));
    }

    std::vector<Errand> Take() {
        const std::lock_guard lock(mutex_);
        return std::exchange(waiting_, {});
    }

private:
    std::mutex mutex_;
    std::vector<Errand> waiting_;
};

}  // namespace dezaz::standin
