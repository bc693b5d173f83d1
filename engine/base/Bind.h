#pragma once

#include "engine/base/Action.h"
#include "engine/base/Ref.h"

namespace dezaz {

// Ties a callback to its owner without owning it: once the owner is gone, the call is dropped.
//
//   request->SendRequest(Bind(this, &Shop::OnLoaded), Bind(this, [this](std::string error) { ... }));
template <class Owner, class Function>
auto Bind(Owner* owner, Function function) {
    return [owner = Ref<Owner>(owner), function = std::move(function)](auto&&... arguments) mutable -> void {
        if (!owner) return;
        const Object* object = AsObject(owner.Get());
        // The call may drop the last share of its own owner.
        const auto keepAlive = object->weak_from_this().lock();
        if (!keepAlive && object->IsBeingFreed()) return;
        if constexpr (std::is_member_function_pointer_v<Function>) {
            (void)(owner.Get()->*function)(std::forward<decltype(arguments)>(arguments)...);
        } else {
            (void)function(std::forward<decltype(arguments)>(arguments)...);
        }
    };
}

}  // namespace dezaz
