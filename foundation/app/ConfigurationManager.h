#pragma once

#include <typeindex>

#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {

class ConfigurationManager;

// Applies authored settings to one class of service. The service never names its configurer, and the configurer
// never creates the service.
template <class T = void>
class Configurer;

template <>
class Configurer<void> : public Object {
public:
    virtual void RegisterSelf(ConfigurationManager& manager) const = 0;
};

class ConfigurationManager : public Service {
public:
    // Replaces the one that was registered for T.
    template <class T>
    void Register(std::shared_ptr<const Configurer<T>> configurer) {
        Slot(typeid(T)) = std::move(configurer);
    }
    template <class T>
    std::shared_ptr<const Configurer<T>> FindConfigurer() {
        return std::static_pointer_cast<const Configurer<T>>(Slot(typeid(T)));
    }
    template <class T>
    bool Contains() {
        return Slot(typeid(T)) != nullptr;
    }
    template <class T>
    std::shared_ptr<const Configurer<T>> RemoveConfigurer() {
        return std::static_pointer_cast<const Configurer<T>>(std::exchange(Slot(typeid(T)), nullptr));
    }
    // Throws when the build has no configurer for T.
    template <class T>
    void Configure(T& target) {
        const auto configurer = FindConfigurer<T>();
        if (!configurer) FailUnconfigured(typeid(T));
        configurer->Configure(target);
    }

    virtual std::shared_ptr<const Configurer<>>& Slot(std::type_index configuredType) = 0;

private:
    [[noreturn]] static void FailUnconfigured(const std::type_info& type);
};

template <class T>
class Configurer : public Configurer<> {
public:
    virtual void Configure(T& entity) const = 0;
    void RegisterSelf(ConfigurationManager& manager) const override { manager.Register<T>(Shared(this)); }
};

// A configuration asset. Those that the build uses are listed in resources/Configuration/Master.xml.
using ScriptableConfiguration = Configurer<>;

// What a configurable service calls while it is being built.
template <class T>
void ConfigureService(T& service) {
    ServiceLocator::Find<ConfigurationManager>().Configure(service);
}

}  // namespace dezaz::foundation
