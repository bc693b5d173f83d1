/*
 * Lets others learn of an object's death: Life hands out a shared flag, and the destructor or
 * EndLife turns it to false for every holder of a copy.
 */
#include "engine/base/Object.h"

#include "engine/base/Error.h"
#include "engine/base/Ref.h"

namespace dezaz {

Object::~Object() {
    if (life_.alive_) *life_.alive_ = false;
}

const LifeToken& Object::Life() const {
    // Made on first request, so an object that nobody watches needs no flag.
    if (!life_.alive_) life_.alive_ = std::make_shared<bool>(true);
    return life_;
}

bool Object::IsBeingFreed() const {
    const std::weak_ptr<const Object> self = weak_from_this(), neverShared;
    // An object that was never shared is expired too, but its weak pointer orders as equal to an
    // empty one; one that had an owner does not.
    return self.expired() && (self.owner_before(neverShared) || neverShared.owner_before(self));
}

void Object::EndLife() {
    *Life().alive_ = false;
}

void detail::FailAbsent(const std::type_info& pointerType) {
    Fail("An absent {} was used", ReadableName(pointerType));
}

const LifeToken& detail::LifeOf(const Object* object) {
    Expect(object, "Only what derives from Object can be held by a Ref or own a callback");
    return object->Life();
}

}  // namespace dezaz
