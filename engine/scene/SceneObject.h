#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/scene/ILayoutElement.h"
#include "engine/scene/Transform.h"

namespace dezaz {

class Component;

enum class Inactive { Skip, Include };
enum class Keep { LocalPlacement, WorldPlacement };

// A node of the scene. The scene owns it; others hold it by Ref. Child order is drawing and layout order.
class SceneObject final : public Object {
public:
    // Without a parent it is a root of the present scene.
    static SceneObject& Create(std::string name, SceneObject* parent = nullptr);
    // At the end of the frame, or of the frame that many scaled seconds on. Until then it lives and is counted.
    void Destroy(float afterSeconds = 0);
    void DestroyChildren();
    bool IsBeingDestroyed() const { return doomed_; }
    // Makes it a root that, with all below it, survives scene loads.
    void KeepAcrossScenes();

    const std::string& Name() const { return name_; }
    void SetName(std::string name) { name_ = std::move(name); }
    // The names from the root down, for logs.
    std::string Path() const;
    Transform& GetTransform() { return transform_; }
    const Transform& GetTransform() const { return transform_; }

    bool IsActiveSelf() const { return activeSelf_; }
    bool IsActiveInHierarchy() const { return activeInHierarchy_; }
    void SetActive(bool active);
    // For what lies under a whole screen: it runs on, but it and all below it are neither drawn nor touched, and
    // their animations ask for no frame.
    void SetCovered(bool covered);
    bool IsCoveredSelf() const { return covered_; }

    SceneObject* Parent() const { return parent_; }
    void SetParent(SceneObject* parent, Keep keep = Keep::LocalPlacement);
    bool IsWithin(const SceneObject& ancestor) const;
    // Copy the list before a loop that adds, moves or reorders children.
    const std::vector<SceneObject*>& Children() const { return children_; }
    int ChildCount() const { return static_cast<int>(children_.size()); }
    // The first descendant of that name, depth first, active or not.
    SceneObject* Find(std::string_view name) const;
    int SiblingIndex() const;
    // An index past the end means last.
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(INT32_MAX); }

    const std::vector<std::shared_ptr<Component>>& Components() const { return components_; }
    // On an active object the component's OnCreated and OnEnabled have run when these return.
    Component& AddComponent(std::shared_ptr<Component> component);
    template <class T, class... Arguments>
    T& AddComponent(Arguments&&... arguments) {
        return static_cast<T&>(AddComponent(std::make_shared<T>(std::forward<Arguments>(arguments)...)));
    }
    template <class T>
    T& EnsureComponent() {
        T* found = GetComponent<T>();
        return found ? *found : AddComponent<T>();
    }

    // T is a class or an interface. Searches include this object, and go depth first in child order.
    template <class T>
    T* GetComponent() const {
        for (const auto& component : components_) {
            if (auto* found = dynamic_cast<T*>(component.get())) return found;
        }
        return nullptr;
    }
    template <class T>
    T* GetComponentInParent() const {
        T* found = GetComponent<T>();
        return found || !parent_ ? found : parent_->GetComponentInParent<T>();
    }
    template <class T>
    T* GetComponentInChildren(Inactive inactive = Inactive::Skip) const {
        T* found = nullptr;
        VisitComponents(inactive, [&](auto* component) { return (found = dynamic_cast<T*>(component)) != nullptr; });
        return found;
    }
    template <class T>
    std::vector<T*> GetComponentsInChildren(Inactive inactive = Inactive::Skip) const {
        std::vector<T*> all;
        VisitComponents(inactive, [&](auto* component) {
            if (auto* found = dynamic_cast<T*>(component)) all.push_back(found);
            return false;
        });
        return all;
    }
    // Ends as soon as the visitor returns true, and returns whether it did.
    bool VisitComponents(Inactive inactive, const std::function<bool(Component*)>& visitor) const;

    // Something here must be drawn anew. The revision counts such changes, so that a still screen is left alone.
    void MarkLookChanged() const;
    static std::uint64_t LookRevision() { return lookRevision_; }
    // Something here changed that layout depends on. The mark spreads to all ancestors; the layout pass clears it.
    void MarkLayoutStale();
    bool IsLayoutStale() const { return layoutStale_; }
    void ClearLayoutStale() { layoutStale_ = false; }
    LayoutMemo& GetLayoutMemo() { return layoutMemo_; }

private:
    friend class Lifecycle;

    explicit SceneObject(std::string name) : name_(std::move(name)) {}
    ~SceneObject() override = default;

    std::vector<SceneObject*>& Siblings() const;
    void Link(SceneObject* parent);
    void Unlink();
    void RefreshActive();
    void SpreadActive(std::vector<Ref<Component>>& affected);

    static inline std::uint64_t lookRevision_ = 0;

    std::string name_;
    Transform transform_{*this};
    SceneObject* parent_ = nullptr;
    std::vector<SceneObject*> children_;
    std::vector<std::shared_ptr<Component>> components_;
    LayoutMemo layoutMemo_;
    bool activeSelf_ = true;
    bool activeInHierarchy_ = true;
    bool covered_ = false;
    bool layoutStale_ = true;
    bool keptAcrossScenes_ = false;
    bool doomed_ = false;
};

}  // namespace dezaz
