#pragma once

#include "engine/reflect/TypeInfo.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"

// A copy keeps the local placement of its original and becomes the last child of its parent. The whole tree is
// built and filled first; if it is active, OnCreated and OnEnabled have run when the call returns. To change it
// before that, make the call inside Scene::AssembleThenWake.
//
// The result is never null: an absent or broken template, or a root that has no T, throws an Error.

namespace dezaz {

// An object, a component that stands for its object, or nothing for a root of the scene.
struct ParentObject {
    ParentObject(std::nullptr_t = nullptr) {}
    ParentObject(SceneObject* parent) : object(parent) {}
    ParentObject(SceneObject& parent) : object(&parent) {}
    ParentObject(const Component* parent) : object(parent ? &parent->GetObject() : nullptr) {}
    ParentObject(const Component& parent) : object(&parent.GetObject()) {}
    template <class T>
    ParentObject(const Ref<T>& parent) : ParentObject(parent.Get()) {}

    SceneObject* object = nullptr;
};

// The stored tree itself, to read values from without copying it. It never wakes, and a reload ends it.
const SceneObject& Prototype(const Template& stored);

// Copies a live tree as it is now. Components without a REFLECT line are left out.
SceneObject* Instantiate(const SceneObject& original, ParentObject parent = {});
SceneObject* Instantiate(const Template& stored, ParentObject parent = {});
// With a filter, only the components that pass it are copied.
using ComponentFilter = bool (*)(const Component& original);
SceneObject* InstantiateWithSampleData(const Template& stored, ParentObject parent = {},
                                       ComponentFilter filter = nullptr);

template <class T>
T* Instantiate(const SceneObject& original, ParentObject parent) {
    Expect(original.GetComponent<T>(), "{} has no {}", original.Name(), TypeOf<T>().Name());
    return Instantiate(original, parent)->template GetComponent<T>();
}

template <class T>
T* Instantiate(const Template& stored, ParentObject parent = {}) {
    return Instantiate<T>(Prototype(stored), parent);
}

// From the template that is named after the class.
template <class T>
T* Instantiate(ParentObject parent = {}) {
    const Template stored = Template::Find(TypeOf<T>().Name());
    Expect(stored, "There is no template {}", TypeOf<T>().Name());
    return Instantiate<T>(stored, parent);
}

// Copies the component's object.
template <class T>
T* Instantiate(const Ref<T>& original, ParentObject parent) {
    if constexpr (std::is_same_v<T, SceneObject>) {
        return Instantiate(*original, parent);
    } else {
        return Instantiate<T>(original->GetObject(), parent);
    }
}

}  // namespace dezaz
