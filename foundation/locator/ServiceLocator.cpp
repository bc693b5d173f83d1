/*
 * Holds the services in two global lists: those that can be found, in the order of registration,
 * and those that have left but stay alive until the frame's LastDestroys phase. Lookup walks the
 * first list and lets a cast decide; UnRegister moves an entry to the second.
 */
#include "foundation/locator/ServiceLocator.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Global.h"
#include "engine/base/Ref.h"
#include "engine/loop/Engine.h"
#include "engine/reflect/TypeInfo.h"

namespace dezaz::foundation {
namespace {

// Lookup goes through `service`, which empties when the object dies. `share` keeps an owned
// service alive and is null for one with another owner.
struct Registration {
    Ref<Object> service;
    std::shared_ptr<Object> share;
};

struct Registrations {
    bool inited = false;
    std::vector<Registration> services;
    std::vector<Registration> leaving;
};

void Append(Registration registration) {
    auto& all = Global<Registrations>();
    Expect(all.inited, "The service locator is used before its Init");
    // Dead entries are dropped only here; until then lookup passes them by, since a dynamic_cast
    // of null gives null.
    std::erase_if(all.services, [](const Registration& each) { return !each.service; });
    all.services.push_back(std::move(registration));
}

// The exchange empties the list before the services die, so a destructor that unregisters another
// service does not alter a list being destroyed.
const FrameStep releaseLeaving(FramePhase::LastDestroys, [] { std::exchange(Global<Registrations>().leaving, {}); });
const FrameStep stopServices(FramePhase::StopServices, &ServiceLocator::Clear);

}  // namespace

void ServiceLocator::Init() {
    // Only raises the flag, so a repeated call keeps the registered services.
    Global<Registrations>().inited = true;
}
bool ServiceLocator::IsInited() {
    return Global<Registrations>().inited;
}

void ServiceLocator::Clear() {
    auto& all = Global<Registrations>();
    std::exchange(all.leaving, {});
    while (!all.services.empty()) {
        // Off the list before it dies at the end of the pass: its destructor still finds the
        // earlier services, but no longer itself.
        const Registration last = std::move(all.services.back());
        all.services.pop_back();
    }
    all.inited = false;
}

void ServiceLocator::Register(std::shared_ptr<Object> service) {
    Append({service.get(), service});
}
void ServiceLocator::Register(Object* service) {
    Append({service, nullptr});
}

void ServiceLocator::UnRegister(const Object* service) {
    auto& all = Global<Registrations>();
    const auto found = std::ranges::find(all.services, service, [](auto& each) { return each.service.Get(); });
    if (found == all.services.end()) return;
    all.leaving.push_back(std::move(*found));
    all.services.erase(found);
}

void* ServiceLocator::FindFirst(void* (*cast)(Object*)) {
    for (const Registration& each : Global<Registrations>().services) {
        if (void* found = cast(each.service.Get())) return found;
    }
    return nullptr;
}

void ServiceLocator::FailMissing(const std::type_info& type) {
    Fail("Service of type '{0}' could not be found.", TypeOf(type).FullName());
}

}  // namespace dezaz::foundation
