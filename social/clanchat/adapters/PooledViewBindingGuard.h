#pragma once

#include <memory>
#include <utility>

namespace dezaz::social::clanchat {

// For a pooled view that starts work which ends later: the answer is dropped once the view shows something else.
class PooledViewBindingGuard {
public:
    void Rebind() { binding_ = std::make_shared<bool>(); }

    template <class Function>
    auto CreateGuarded(Function callback) const {
        return [binding = std::weak_ptr(binding_), callback = std::move(callback)](auto&&... arguments) {
            if (!binding.expired()) callback(std::forward<decltype(arguments)>(arguments)...);
        };
    }

private:
    std::shared_ptr<bool> binding_ = std::make_shared<bool>();
};

}  // namespace dezaz::social::clanchat
