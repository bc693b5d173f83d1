/*
 * Keeps the tree of objects and passes its changes on. Link and Unlink move an object between the
 * lists of its parents or the roots. SetActive and SetParent lead to RefreshActive, which works
 * out activity downward and hands the affected components to Lifecycle. Stale layout is marked
 * upward instead, and one revision shared by all objects counts visible changes.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/scene/Component.h"
#include "engine/scene/Lifecycle.h"

namespace dezaz {

SceneObject& SceneObject::Create(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    object->activeInHierarchy_ = !parent || parent->activeInHierarchy_;
    object->Link(parent);
    return *object;
}

void SceneObject::Destroy(float afterSeconds) {
    if (afterSeconds <= 0) {
        doomed_ = true;
        MarkLayoutStale();
    }
    Lifecycle::Get().DestroyLater(*this, afterSeconds);
}

void SceneObject::DestroyChildren() {
    // Destroy only notes the wish, so children_ does not change during the loop.
    for (SceneObject* child : children_) child->Destroy();
}

void SceneObject::KeepAcrossScenes() {
    // Must come before the flag is set, because Unlink, called by SetParent, clears it. Moving the
    // object under a parent later clears it too.
    SetParent(nullptr, Keep::WorldPlacement);
    keptAcrossScenes_ = true;
}

std::string SceneObject::Path() const {
    return parent_ ? parent_->Path() + "/" + name_ : name_;
}

void SceneObject::SetActive(bool active) {
    if (std::exchange(activeSelf_, active) != active) RefreshActive();
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
    if (parent == parent_) return;
    Expect(!parent || !parent->IsWithin(*this), "{} cannot become a child of itself", name_);
    // Both depend on the present parent, so they are taken before the move.
    const Affine placement = transform_.LocalToWorld();
    const Vec2 size = transform_.Size();
    Unlink();
    Link(parent);
    transform_.RefreshSize();
    if (keep == Keep::WorldPlacement) {
        transform_.SetSize(size);
        transform_.SetLocalToWorld(placement);
    }
    RefreshActive();
}

bool SceneObject::IsWithin(const SceneObject& ancestor) const {
    return this == &ancestor || (parent_ && parent_->IsWithin(ancestor));
}

SceneObject* SceneObject::Find(std::string_view name) const {
    for (SceneObject* child : children_) {
        if (SceneObject* found = child->name_ == name ? child : child->Find(name)) return found;
    }
    return nullptr;
}

int SceneObject::SiblingIndex() const {
    return IndexOf(Siblings(), this);
}

void SceneObject::SetSiblingIndex(int index) {
    std::vector<SceneObject*>& siblings = Siblings();
    // The index counts places among the others: moving A to 1 in A, B, C first leaves B, C and
    // then gives B, A, C.
    RemoveFirst(siblings, this);
    siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
    MarkLayoutStale();
}

Component& SceneObject::AddComponent(std::shared_ptr<Component> component) {
    Expect(component && !component->object_, "{} can only be given a new component", name_);
    Component& added = *components_.emplace_back(std::move(component));
    added.object_ = this;
    MarkLayoutStale();
    if (activeInHierarchy_) Lifecycle::Get().Wake({&added});
    return added;
}

// Only the activity of objects below is tested, not that of the one it starts from. The visitor
// must not add or remove components or children here, as the loops walk the live lists.
bool SceneObject::VisitComponents(Inactive inactive, const std::function<bool(Component*)>& visitor) const {
    for (const auto& component : components_) {
        if (visitor(component.get())) return true;
    }
    for (const SceneObject* child : children_) {
        if ((child->activeSelf_ || inactive == Inactive::Include) && child->VisitComponents(inactive, visitor)) {
            return true;
        }
    }
    return false;
}

void SceneObject::SetCovered(bool covered) {
    // Counted directly, because MarkLookChanged passes over covered objects and would miss the
    // change to covered.
    lookRevision_ += std::exchange(covered_, covered) != covered;
}

void SceneObject::MarkLookChanged() const {
    if (!activeInHierarchy_) return;
    for (const SceneObject* object = this; object; object = object->parent_) {
        if (object->covered_) return;
    }
    ++lookRevision_;
}

void SceneObject::MarkLayoutStale() {
    MarkLookChanged();
    for (SceneObject* object = this; object; object = object->parent_) {
        object->layoutStale_ = true;
        object->layoutMemo_.isKnown[0] = object->layoutMemo_.isKnown[1] = false;
    }
}

std::vector<SceneObject*>& SceneObject::Siblings() const {
    return parent_ ? parent_->children_ : Lifecycle::Get().Roots();
}

void SceneObject::Link(SceneObject* parent) {
    parent_ = parent;
    Siblings().push_back(this);
    MarkLayoutStale();
}

void SceneObject::Unlink() {
    // Comes first, while parent_ still leads to the ancestors that lose this child.
    MarkLayoutStale();
    RemoveFirst(Siblings(), this);
    parent_ = nullptr;
    keptAcrossScenes_ = false;
}

// All flags are set before any hook runs, so that a hook sees the whole tree as it now is.
void SceneObject::RefreshActive() {
    std::vector<Ref<Component>> affected;
    // An inactive object counts no look change. This call therefore catches switching off, and the
    // one within MarkLayoutStale below catches switching on.
    MarkLookChanged();
    SpreadActive(affected);
    MarkLayoutStale();
    Lifecycle::Get().Wake(affected);
}

void SceneObject::SpreadActive(std::vector<Ref<Component>>& affected) {
    const bool active = activeSelf_ && (!parent_ || parent_->activeInHierarchy_);
    // Where the result stays the same, nothing below can change either: under a newly active
    // parent, a child whose activeSelf_ is false ends the walk.
    if (std::exchange(activeInHierarchy_, active) == active) return;
    // MarkLayoutStale only goes upward, so the objects below are marked here.
    layoutStale_ = true;
    for (const auto& component : components_) {
        if (!active) component->StopAllRoutines();
        affected.emplace_back(component.get());
    }
    for (SceneObject* child : children_) child->SpreadActive(affected);
}

}  // namespace dezaz
