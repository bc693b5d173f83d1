/*
 * Keeps a list of the registered binders in the order they came and answers which of them stand
 * for a key at the moment. Binders enter and leave it themselves, and the tour is told when a key
 * gains a target or loses its last one.
 */
#include "rooms/tutorial/RoomTutorialTargetRegistry.h"

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "rooms/tutorial/RoomTutorialService.h"
#include "rooms/tutorial/RoomTutorialTargetBinder.h"

namespace dezaz::rooms {

std::vector<Ref<RoomTutorialTargetBinder>>& RoomTutorialTargetRegistry::Targets() {
    auto& targets = Global<RoomTutorialTargetRegistry>().targets_;
    // Binders that are gone leave null references behind; clearing them on each access lets the
    // loop in GetAll do without a check.
    std::erase(targets, nullptr);
    return targets;
}

void RoomTutorialTargetRegistry::Register(RoomTutorialTargetBinder& target) {
    if (IsBlank(target.TargetKey())) return;
    // A binder that registers again keeps its place, yet is announced again.
    if (!Contains(Targets(), &target)) Targets().push_back(&target);
    Tutorial().NotifyTargetReady(target.TargetKey());
}

void RoomTutorialTargetRegistry::Unregister(RoomTutorialTargetBinder& target) {
    // Removed first, so that TryGet sees what is left: with two available objects under one key,
    // the loss of the first goes unreported.
    if (RemoveFirst(Targets(), &target) && !TryGet(target.TargetKey())) Tutorial().NotifyTargetLost(target.TargetKey());
}

std::vector<RoomTutorialTargetBinder*> RoomTutorialTargetRegistry::GetAll(std::string_view targetKey) {
    std::vector<RoomTutorialTargetBinder*> found;
    for (const auto& target : Targets()) {
        if (!target->IsAvailable() || !EqualsIgnoringCase(target->TargetKey(), targetKey)) continue;
        if (target->IsPreferred()) return {target.Get()};
        found.push_back(target.Get());
    }
    return found;
}

RoomTutorialTargetBinder* RoomTutorialTargetRegistry::TryGet(std::string_view targetKey) {
    const auto all = GetAll(targetKey);
    return all.empty() ? nullptr : all.back();
}

bool RoomTutorialTargetRegistry::TryInvokeTargetAction(std::string_view targetKey) {
    RoomTutorialTargetBinder* target = TryGet(targetKey);
    return target && target->TryInvokeAction();
}

}  // namespace dezaz::rooms
