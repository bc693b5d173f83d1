#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "engine/reflect/Enum.h"
#include "engine/scene/Component.h"
#include "social/composition/api/ServiceAbstract.h"

namespace dezaz::social {

enum class Container { Social, Base, RevuzUv, Gameplay };

struct Variant {
    std::string_view name;
    std::shared_ptr<IService> (*create)();
    // Where the facade keeps the service. Variants that name the same slot share one; without a slot each call gets
    // a new one. A destroyed component empties only the slot that is named like its variant.
    std::string_view slot;
};

template <class Service>
std::shared_ptr<IService> CreateNewService() {
    return std::make_shared<Service>();
}

template <class Service>
Variant Cached(NamedEnum auto identifier, std::string_view slot = {}) {
    return {EnumName(identifier), CreateNewService<Service>, slot.empty() ? EnumName(identifier) : slot};
}

template <class Service>
Variant Fresh(NamedEnum auto identifier) {
    return {EnumName(identifier), CreateNewService<Service>};
}

// Variants of an action, as a constant at file scope beside their services. Several features may add to one action.
//
//   const Variants kickVariants(Container::Gameplay, "Kick", {Fresh<Kick_InstantService>(Identifiers::Kick::Instant)});
struct Variants {
    Variants(Container container, std::string_view action, std::initializer_list<Variant> variants);
};

// The services of one action.
class Facade {
public:
    // Made on first use. Fails for an action that has no variants.
    static std::shared_ptr<Facade> Of(std::string_view action);
    // Whoever holds one of the container's facades keeps it; everybody else gets new ones.
    static void Reset(Container container);

    explicit Facade(std::string_view action) : action_(action) {}

    // Fails for a variant that the action does not have.
    std::shared_ptr<IService> Find(std::string_view variant);
    std::shared_ptr<IService> Find(NamedEnum auto identifier) { return Find(EnumName(identifier)); }
    void ResetField(std::string_view slot) { slots_.erase(slot); }

private:
    std::string action_;
    std::map<std::string_view, std::shared_ptr<IService>> slots_;
};

// Placed on a screen, it ends the container's services with that screen.
template <Container container>
class IOCAbstract : public Component {
    void OnDestroyed() override { Facade::Reset(container); }
};

class IOC_Social final : public IOCAbstract<Container::Social> {};
class IOC_Base final : public IOCAbstract<Container::Base> {};
class IOC_RevuzUv final : public IOCAbstract<Container::RevuzUv> {};
class IOC_Gameplay final : public IOCAbstract<Container::Gameplay> {};

}  // namespace dezaz::social
