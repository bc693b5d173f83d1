#pragma once

#include <memory>
#include <type_traits>
#include <utility>

namespace dezaz {

// Tells whether an Object still lives, without keeping it alive. Other threads may carry it but not ask it.
class LifeToken {
public:
    LifeToken() = default;

    bool IsAlive() const { return alive_ && *alive_; }
    // False for a token that never belonged to an object.
    bool IsSet() const { return alive_ != nullptr; }
    bool IsGone() const { return alive_ && !*alive_; }
    bool operator==(const LifeToken&) const = default;

private:
    friend class Object;
    std::shared_ptr<bool> alive_;
};

// Base of everything that is found by type, owns callbacks or is held by a Ref. Derive from it once, never
// virtually; interfaces do not derive from it.
class Object : public std::enable_shared_from_this<Object> {
public:
    Object() = default;
    // A copy is another object: what was bound to the original stays with the original.
    Object(const Object&) : enable_shared_from_this() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

    const LifeToken& Life() const;
    // Its last share is gone and its destructors run. Its life token learns of that only when they are done.
    bool IsBeingFreed() const;

protected:
    // Makes the object count as gone before its memory is freed.
    void EndLife();

private:
    mutable LifeToken life_;
};

// The Object behind a pointer to a class or to one of its interfaces; null when there is none.
template <class T>
const Object* AsObject(const T* pointer) {
    if constexpr (std::is_base_of_v<Object, T>) {
        return pointer;
    } else {
        return dynamic_cast<const Object*>(pointer);
    }
}

// A share of an object that was made by std::make_shared.
template <class T>
std::shared_ptr<T> Shared(T* object) {
    return std::shared_ptr<T>(object->shared_from_this(), object);
}

}  // namespace dezaz
