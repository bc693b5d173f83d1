/*
 * Lists the scene's graphics with the state each is drawn in, and searches that list for what a
 * touch hits. The walk goes from the roots down and passes the state by value, so siblings do not
 * affect each other. The sorted list is shared and rebuilt only after SceneObject::LookRevision()
 * has changed, so whatever alters the drawing must raise it.
 */
#include "engine/graphics/DrawOrder.h"

#include "engine/base/Global.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/Graphic.h"
#include "engine/scene/Scene.h"

namespace dezaz {
namespace {

struct DrawOrderCache {
    std::optional<std::uint64_t> revision;
    std::vector<DrawItem> items;
};

void CollectGraphics(const SceneObject& object, const DrawState& above, std::vector<DrawItem>& items) {
    if (!object.IsActiveSelf() || object.IsCoveredSelf()) return;
    DrawState state = above;
    state.toWorld = above.toWorld * object.GetTransform().LocalToParent();
    // A mask above cuts this object through the child clip; one on this object changes only what
    // its children receive.
    state.clip = above.childClip;
    // Unlike the filter and the opacity, an outline is not passed on to children.
    state.outline = nullptr;

    const size_t first = items.size();
    for (const auto& component : object.Components()) {
        Visual* visual = component->IsEnabled() ? dynamic_cast<Visual*>(component.get()) : nullptr;
        if (!visual) continue;
        visual->Influence(state);
        if (Graphic* graphic = visual->AsGraphic()) items.push_back({graphic, items.size()});
    }
    // Only now, since a group or an effect counts even if it stands after the graphic.
    for (size_t index = first; index < items.size(); ++index) items[index].state = state;
    for (const SceneObject* child : object.Children()) CollectGraphics(*child, state, items);
}

bool IsHit(const DrawItem& item, Vec2 point) {
    const DrawState& state = item.state;
    if (!item.graphic->TakesTouches() || !state.blocksTouches || !state.clip.Contains(point)) return false;
    // The point is taken back into the graphic's own space, so a turned one is hit only within its
    // rectangle.
    const Rect rect = item.graphic->GetTransform().LocalRect();
    // The first test also rules out objects scaled to nothing, whose inverse maps every point to their pivot.
    return state.toWorld.Apply(rect).Contains(point) && rect.Contains(state.toWorld.Inverse().Apply(point));
}

}  // namespace

const std::vector<DrawItem>& DrawOrder() {
    auto& [revision, items] = Global<DrawOrderCache>();
    // The revision starts out empty, which equals no number, so the first call builds the list.
    if (std::exchange(revision, SceneObject::LookRevision()) == SceneObject::LookRevision()) return items;
    items.clear();
    // Graphics outside any canvas sort as if in the default layer at order 0.
    const DrawState top{.sorting = {static_cast<int>(SortingLayer::Default), 0}};
    for (const SceneObject* root : Scene::Roots()) CollectGraphics(*root, top, items);
    const auto isBehind = [](const DrawItem& a, const DrawItem& b) {
        return std::tie(a.state.sorting, a.placeInScene) < std::tie(b.state.sorting, b.placeInScene);
    };
    // The walk often yields the right order already, which one pass confirms. Places are unique,
    // so a plain sort keeps scene order among equals.
    if (!std::is_sorted(items.begin(), items.end(), isBehind)) std::sort(items.begin(), items.end(), isBehind);
    return items;
}

Graphic* GraphicAt(Vec2 worldPoint) {
    const std::vector<DrawItem>& items = DrawOrder();
    const auto hit =
        std::find_if(items.rbegin(), items.rend(), [&](const DrawItem& item) { return IsHit(item, worldPoint); });
    return hit == items.rend() ? nullptr : hit->graphic;
}

}  // namespace dezaz
