/*
 * Finds the scene's root object for each view category, and wakes, sleeps or empties it. The
 * templates in the header go through FindRoot to look up views and through WakeRoot to make them.
 * Found roots are remembered in one global table that all factories share, so a ViewFactory itself
 * holds no state.
 */
#include "rooms/views/ViewFactory.h"

#include "engine/base/Global.h"
#include "engine/reflect/Enum.h"
#include "engine/scene/Scene.h"

namespace dezaz::rooms {
namespace {

struct KnownRoots {
    // Indexed by the value of ViewCategory, so a fourth category would need a fourth slot.
    Ref<SceneObject> byCategory[3];
};

}  // namespace

SceneObject* ViewFactory::FindRoot(ViewCategory category) {
    Ref<SceneObject>& known = Global<KnownRoots>().byCategory[static_cast<int>(category)];
    if (known) return known.Get();
    std::vector<ViewRoot*> roots = Scene::FindAll<ViewRoot>(Inactive::Include);
    std::erase_if(roots, [category](const ViewRoot* root) { return root->category != category; });
    Expect(roots.size() <= 1, "Expected exactly one {} root in the loaded scenes, but found {}", EnumName(category),
           roots.size());
    // A miss is not remembered, so the scenes are searched again on the next call and a root
    // loaded later is found.
    if (!roots.empty()) known = &roots.front()->GetObject();
    return known.Get();
}

SceneObject& ViewFactory::WakeRoot(ViewCategory category) {
    SceneObject* root = FindRoot(category);
    Expect(root, "A {} view can not be created before a matching view root exists", EnumName(category));
    root->SetActive(true);
    return *root;
}

bool ViewFactory::IsCategoryActive(ViewCategory category) const {
    const SceneObject* root = FindRoot(category);
    return root && root->IsActiveInHierarchy();
}

void ViewFactory::SetCategoryActive(ViewCategory category, bool active) const {
    if (SceneObject* root = FindRoot(category)) root->SetActive(active);
}

void ViewFactory::ClearCategory(ViewCategory category) const {
    SceneObject* root = FindRoot(category);
    if (!root) return;
    root->SetActive(false);
    // Loops over a copy, because destroying children may change the root's own list.
    for (SceneObject* child : std::vector(root->Children())) {
        child->SetActive(false);
        child->Destroy();
    }
}

}  // namespace dezaz::rooms
