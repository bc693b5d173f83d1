/*
 * Compares each enabled trigger's world rectangle with those of the others at the fixed step and
 * reports new overlaps.
 */
#include "engine/ui/widgets/Trigger.h"

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {
namespace {

struct EnabledTriggers {
    std::vector<Ref<Trigger>> all;
};

}  // namespace

REFLECT(Trigger, Base(Component), tag, onEnter)

void Trigger::OnEnabled() {
    Global<EnabledTriggers>().all.emplace_back(this);
}

void Trigger::OnDisabled() {
    RemoveFirst(Global<EnabledTriggers>().all, this);
    touching_.clear();
}

void Trigger::FixedUpdate() {
    // The old contacts are kept aside while touching_ is rebuilt; an overlap found in both is no
    // new entry.
    const std::vector<Ref<Trigger>> before = std::exchange(touching_, {});
    const Rect own = GetTransform().WorldRect();
    std::vector<std::string> enteredTags;
    for (const Ref<Trigger>& other : Global<EnabledTriggers>().all) {
        if (other == this || own.Intersection(other->GetTransform().WorldRect()).IsEmpty()) continue;
        touching_.push_back(other);
        if (!Contains(before, other)) enteredTags.push_back(other->tag);
    }
    // Listeners run after the loop, because one that enables or disables a trigger changes the
    // list being walked.
    for (const std::string& entered : enteredTags) onEnter.Emit(entered);
}

}  // namespace dezaz
