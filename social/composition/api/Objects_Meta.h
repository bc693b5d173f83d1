#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Scene.h"

namespace dezaz::social {

// Where services, which hold nothing of the scene, find the components of other screens. One that has registered is
// found while it is inactive too; of a kind that has not, the active ones are searched for. The registrations end
// with this component.
class Objects_Meta final : public Component {
public:
    // Both file the component under its own class. The first replaces those before it.
    static void AddNewService(Component& component);
    static void AddNewServiceToList(Component& component);

    template <class T>
    static void ClearList() {
        Clear(typeid(T));
    }

    // Without those that are gone or have no variant.
    template <class T>
    static std::vector<T*> All() {
        std::vector<T*> all;
        for (Component* registered : Registered(typeid(T))) all.push_back(static_cast<T*>(registered));
        return all.empty() ? Scene::FindAll<T>() : all;
    }

    template <class T>
    static T* First() {
        const std::vector<T*> all = All<T>();
        return all.empty() ? nullptr : all.front();
    }

private:
    void OnDestroyed() override;
    static void Clear(const std::type_info& kind);
    static std::vector<Component*> Registered(const std::type_info& kind);
};

}  // namespace dezaz::social
