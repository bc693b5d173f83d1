/*
 * Files components under their exact class in one global map and hands them out in order of
 * registration. Entries are not removed when a component dies, but pruned the next time their list
 * is used.
 */
#include "social/composition/api/Objects_Meta.h"

#include <typeindex>

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "social/composition/api/ComponentAbstract.h"

namespace dezaz::social {

namespace {

struct LiveComponents {
    std::map<std::type_index, std::vector<Ref<Component>>> byKind;
};

std::vector<Ref<Component>>& PrunedListOf(const std::type_info& kind) {
    std::vector<Ref<Component>>& list = Global<LiveComponents>().byKind[kind];
    std::erase_if(list, [](const Ref<Component>& entry) {
        // An action component that has lost its variant is dropped for good: setting an identifier
        // later does not bring it back without a new registration.
        const auto* action = dynamic_cast<const ActionComponent*>(entry.Get());
        return !entry || (action && !action->HasVariant());
    });
    return list;
}

}  // namespace

REFLECT(Objects_Meta, Base(Component))

void Objects_Meta::AddNewService(Component& component) {
    // Pruning comes along only because it returns the list; the assignment then discards whatever
    // was left.
    PrunedListOf(typeid(component)) = {&component};
}

void Objects_Meta::AddNewServiceToList(Component& component) {
    std::vector<Ref<Component>>& list = PrunedListOf(typeid(component));
    if (!Contains(list, &component)) list.push_back(&component);
}

void Objects_Meta::Clear(const std::type_info& kind) {
    Global<LiveComponents>().byKind.erase(kind);
}

std::vector<Component*> Objects_Meta::Registered(const std::type_info& kind) {
    std::vector<Component*> living;
    for (const Ref<Component>& entry : PrunedListOf(kind)) living.push_back(entry.Get());
    return living;
}

void Objects_Meta::OnDestroyed() {
    Global<LiveComponents>().byKind.clear();
}

}  // namespace dezaz::social
