#pragma once

#include <cstddef>
#include <typeinfo>

#include "engine/base/Object.h"

namespace dezaz {

namespace detail {
[[noreturn]] void FailAbsent(const std::type_info& pointerType);
const LifeToken& LifeOf(const Object* object);
}  // namespace detail

// A pointer that owns nothing and turns absent when its target is destroyed. T is an Object or an interface of
// one, and may be only declared where the Ref is merely stored. Using an absent Ref throws an Error.
template <class T>
class Ref {
public:
    using Target = T;

    Ref() = default;
    Ref(std::nullptr_t) {}
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(U* target) : target_(target) {
        if (target) life_ = detail::LifeOf(AsObject(target));
    }
    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return life_.IsAlive() ? target_ : nullptr; }
    explicit operator bool() const { return life_.IsAlive(); }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!life_.IsAlive()) detail::FailAbsent(typeid(T*));
        return target_;
    }

    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !*this; }

private:
    T* target_ = nullptr;
    LifeToken life_;
};

template <class T>
Ref(T*) -> Ref<T>;

}  // namespace dezaz
