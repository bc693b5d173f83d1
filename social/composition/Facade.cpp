/*
 * Registered variants fill one table of actions, and a facade looks up its services there by name,
 * creating them on demand. Live facades are shared through a global map, so components of one
 * action meet in the same slots until their container is reset.
 */
#include "social/composition/api/Facade.h"

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::social {

namespace {

struct ActionEntry {
    Container container;
    std::vector<Variant> variants;
};

// Filled before main, and only read afterwards.
std::map<std::string_view, ActionEntry>& Actions() {
    // Built on the first call, so constants in other files can register in whatever order they are
    // initialized.
    static std::map<std::string_view, ActionEntry> actions;
    return actions;
}

struct LiveFacades {
    std::map<std::string_view, std::shared_ptr<Facade>> byAction;
};

}  // namespace

REFLECT(IOC_Social, Base(Component))
REFLECT(IOC_Base, Base(Component))
REFLECT(IOC_RevuzUv, Base(Component))
REFLECT(IOC_Gameplay, Base(Component))

Variants::Variants(Container container, std::string_view action, std::initializer_list<Variant> variants) {
    ActionEntry& entry = Actions()[action];
    // The container belongs to the whole action, so a later registration sets it for the earlier
    // variants too.
    entry.container = container;
    entry.variants.insert(entry.variants.end(), variants);
}

std::shared_ptr<Facade> Facade::Of(std::string_view action) {
    const auto entry = Actions().find(action);
    Expect(entry != Actions().end(), "The action {} has no matching element in any container", action);
    // Keyed by the table's own view, because the caller's may point into a temporary string, as in
    // GetFacade.
    std::shared_ptr<Facade>& facade = Global<LiveFacades>().byAction[entry->first];
    if (!facade) facade = std::make_shared<Facade>(action);
    return facade;
}

void Facade::Reset(Container container) {
    std::erase_if(Global<LiveFacades>().byAction,
                  [container](const auto& live) { return Actions().at(live.first).container == container; });
}

std::shared_ptr<IService> Facade::Find(std::string_view name) {
    const Variant* variant =
        FindIf(Actions().at(action_).variants, [name](const Variant& other) { return other.name == name; });
    Expect(variant, "You should Create property by name {} in Facade{} class.", name, action_);
    if (const auto kept = slots_.find(variant->slot); kept != slots_.end()) return kept->second;

    std::shared_ptr<IService> service = variant->create();
    service->Action = action_;
    service->Identifier = name;
    // A variant without a slot is handed out but not kept.
    if (!variant->slot.empty()) slots_[variant->slot] = service;
    return service;
}

}  // namespace dezaz::social
