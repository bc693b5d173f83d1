#pragma once

#include "engine/templates/Instantiate.h"
#include "rooms/views/View.h"

namespace dezaz::rooms {

// Makes the room screens under the roots of the scene, and finds them there again.
class ViewFactory {
public:
    // Null when there is none. Makes nothing, and wakes no root.
    template <class T>
    T* TryGetView() const {
        const SceneObject* root = FindRoot(T::category);
        if (!root) return nullptr;
        for (const SceneObject* child : root->Children()) {
            if (T* view = child->GetComponent<T>(); view && !child->IsBeingDestroyed()) return view;
        }
        return nullptr;
    }

    // The one view of that kind. Never null.
    template <class T>
    T* GetOrCreateView() const {
        SceneObject& root = WakeRoot(T::category);
        T* view = TryGetView<T>();
        return view ? view : Instantiate<T>(root);
    }

    // Always a new one.
    template <class T>
    T* CreateView(const ViewPlacement& placement = {}) const {
        return Instantiate<T>(placement ? *placement : WakeRoot(T::category));
    }

    template <class... T>
    void CloseViews() const {
        for (View* view : {static_cast<View*>(TryGetView<T>())...}) {
            if (view) view->Close();
        }
    }

    bool IsCategoryActive(ViewCategory category) const;
    void SetCategoryActive(ViewCategory category, bool active) const;
    // Destroys its views, and puts it to sleep.
    void ClearCategory(ViewCategory category) const;

private:
    static SceneObject* FindRoot(ViewCategory category);
    static SceneObject& WakeRoot(ViewCategory category);
};

inline ViewFactory Views() {
    return {};
}

}  // namespace dezaz::rooms
