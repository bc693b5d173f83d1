#pragma once

#include "engine/base/Lists.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::social::clanchat {

// Views that are taken and given back instead of made and destroyed. T has OnReleaseToPool, where it drops what it
// shows. The pool's root must be inactive.
template <class T>
class ChatComponentPool {
public:
    ChatComponentPool(Template prefab, SceneObject& poolRoot, int prewarm)
        : prefab_(std::move(prefab)), poolRoot_(&poolRoot) {
        while (CountInactive() < prewarm) WarmOne();
    }

    int CountInactive() const { return static_cast<int>(inactive_.size()); }
    void WarmOne() { inactive_.push_back(Instantiate<T>(prefab_, poolRoot_)); }

    T& Get(SceneObject& parent) {
        if (inactive_.empty()) WarmOne();
        T& view = *inactive_.back();
        inactive_.pop_back();
        view.GetObject().SetParent(&parent);
        return view;
    }

    void Release(T& view) {
        Expect(!Contains(inactive_, &view), "{} is in its pool already", view.GetObject().Name());
        view.OnReleaseToPool();
        view.GetObject().SetParent(poolRoot_.Get());
        inactive_.push_back(&view);
    }

private:
    Template prefab_;
    Ref<SceneObject> poolRoot_;
    std::vector<Ref<T>> inactive_;
};

}  // namespace dezaz::social::clanchat
