/*
 * Finds the scene objects that a piece of text refers to, and scrolls them into view. FindTargets
 * first flattens the visible part of the scene, front to back, then tests the objects in that
 * order by path and by label text, so the results keep that order too.
 */
#include "engine/host/Targets.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/ScrollView.h"

namespace dezaz {
namespace {

// For "shop/buy" the object must be called "buy" and have a "shop" somewhere above it; other
// objects may stand between. Taking the nearest match for a name leaves the most ancestors for the
// names still missing. The list of names must not be empty.
bool HasPath(const SceneObject& object, const std::vector<std::string>& names) {
    if (object.Name() != names.back()) return false;
    size_t missing = names.size() - 1;
    for (const SceneObject* above = object.Parent(); above && missing > 0; above = above->Parent()) {
        if (above->Name() == names[missing - 1]) --missing;
    }
    return missing == 0;
}

// The front-most first, as far as the order in the tree tells.
void CollectShown(const std::vector<SceneObject*>& objects, std::vector<SceneObject*>& shown) {
    constexpr float faint = 0.01f;
    for (auto object = objects.rbegin(); object != objects.rend(); ++object) {
        const CanvasGroup* group = (*object)->GetComponent<CanvasGroup>();
        const Vec2 scale = (*object)->GetTransform().Scale();
        // Skipping comes before the descent, so a hidden object takes its whole branch with it.
        if (!(*object)->IsActiveSelf() || scale.x * scale.y == 0) continue;
        if (group && group->IsEnabled() && group->Alpha() < faint) continue;
        // Children go in ahead of their parent, because they are drawn over it.
        CollectShown((*object)->Children(), shown);
        shown.push_back(*object);
    }
}

}  // namespace

std::vector<SceneObject*> FindTargets(std::string_view target) {
    std::vector<SceneObject*> shown, whole, partial;
    CollectShown(Scene::Roots(), shown);
    const std::vector<std::string> path = Split(target, "/");
    for (SceneObject* object : shown) {
        const Label* label = object->GetComponent<Label>();
        const bool hasText = label && label->IsEnabled() && label->Alpha() > 0;
        if (HasPath(*object, path) || (hasText && label->Text() == target)) {
            // With labels "Play" and "Play again", the target "Play" yields the first alone; the
            // partial matches count when nothing matches whole.
            whole.push_back(object);
        } else if (hasText && Contains(label->Text(), target)) {
            partial.push_back(object);
        }
    }
    return whole.empty() ? partial : whole;
}

void ScrollIntoView(SceneObject& target) {
    // From the inside out, since scrolling an inner view changes where the target lies in the
    // outer ones.
    for (const SceneObject* above = target.Parent(); above; above = above->Parent()) {
        ScrollView* view = above->GetComponent<ScrollView>();
        // Parts of a view outside its content, such as a scroll bar, do not move with it.
        if (!view || !view->IsEnabled() || !target.IsWithin(view->Content())) continue;
        // A target whose middle already shows is left where it is, so that looking for it does not
        // disturb the screen.
        if (view->Viewport().GetTransform().WorldRect().Contains(target.GetTransform().WorldRect().Center())) continue;
        const Vec2 position = view->PositionOf(target);
        if (view->horizontal) view->SetHorizontalPosition(position.x);
        if (view->vertical) view->SetVerticalPosition(position.y);
    }
}

}  // namespace dezaz
