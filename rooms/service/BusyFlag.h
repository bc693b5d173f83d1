#pragma once

#include <memory>

#include "engine/base/Signal.h"

namespace dezaz::rooms {

// Drops a second tap while the work of the first runs.
//
//   const auto busy = paying_.TryEnter();
//   if (!busy) co_return;
class BusyFlag {
public:
    // The flag is up as long as the answer is kept. Null when it is up already.
    [[nodiscard]] std::shared_ptr<void> TryEnter() {
        if (IsBusy()) return nullptr;
        const std::shared_ptr<void> hold(this, [signal = std::weak_ptr(changed_)](void*) {
            if (const auto living = signal.lock()) living->Emit(false);
        });
        hold_ = hold;
        changed_->Emit(true);
        return hold;
    }
    bool IsBusy() const { return !hold_.expired(); }
    Signal<bool>& Changed() { return *changed_; }

private:
    std::weak_ptr<void> hold_;
    std::shared_ptr<Signal<bool>> changed_ = std::make_shared<Signal<bool>>();
};

}  // namespace dezaz::rooms
