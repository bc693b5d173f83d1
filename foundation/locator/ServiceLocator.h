#pragma once

#include <typeinfo>
#include <vector>

#include "foundation/locator/Service.h"

namespace dezaz::foundation {

// Owns the services in the order of their registration. Look a service up where it is used; do not keep it.
class ServiceLocator {
public:
    static void Init();
    static bool IsInited();
    // Lets go of the services, the latest first, so that each can still find those it was built on.
    static void Clear();

    static void Register(std::shared_ptr<Object> service);
    // For a service with another owner, such as a component. It leaves the locator when it dies.
    static void Register(Object* service);

    // The first service that is a T, a class or an interface. Throws when there is none.
    template <class T>
    static T& Find() {
        T* service = TryFind<T>();
        if (!service) FailMissing(typeid(T));
        return *service;
    }
    template <class T>
    static T* TryFind() {
        return static_cast<T*>(FindFirst([](Object* service) -> void* { return dynamic_cast<T*>(service); }));
    }

    // A service that leaves lives to the end of the frame, since it is often the one who asks.
    template <class T>
    static void UnRegister() {
        UnRegister(AsObject(&Find<T>()));
    }
    template <class T>
    static void UnRegisterAll() {
        while (TryFind<T>()) UnRegister<T>();
    }
    static void UnRegister(const Object* service);

private:
    static void* FindFirst(void* (*cast)(Object*));
    [[noreturn]] static void FailMissing(const std::type_info& type);
};

}  // namespace dezaz::foundation
