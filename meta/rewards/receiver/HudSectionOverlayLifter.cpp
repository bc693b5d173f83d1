/*
 * Moves a header section under an overlay object without a visible jump, and later puts it back
 * where it was. A placeholder takes the section's slot meanwhile and is the source for the way
 * back. Release only lowers the count; Restore is a separate call, which leaves a section alone
 * that has been lifted again in between.
 */
#include "meta/rewards/receiver/HudSectionOverlayLifter.h"

#include "engine/base/Lists.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/tween/Tweens.h"

namespace dezaz::meta::rewards {

bool HudSectionOverlayLifter::Lift(SceneObject& section, SceneObject& overlayHost) {
    // Two lifts and one release leave 1 holder. A lift after the count fell to 0 but before
    // Restore returns true again.
    if (LiftedSection* lifted = Find(section)) return ++lifted->holders == 1;

    Transform& transform = section.GetTransform();
    SceneObject& placeholder = SceneObject::Create("liftedSection", section.Parent());
    placeholder.GetTransform().CopyFrom(transform);
    placeholder.SetSiblingIndex(section.SiblingIndex());

    // Read before SetParent and the new anchors, which would change both values.
    const Affine placement = transform.LocalToWorld();
    const Vec2 size = transform.Size();
    section.SetParent(&overlayHost);
    transform.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    transform.SetSize(size);
    transform.SetLocalToWorld(placement);
    lifted_.push_back({&section, &placeholder, transform.Scale()});
    return true;
}

bool HudSectionOverlayLifter::Release(const SceneObject& section) {
    LiftedSection* lifted = Find(section);
    return lifted && --lifted->holders == 0;
}

void HudSectionOverlayLifter::Restore(const SceneObject& section) {
    const LiftedSection* lifted = Find(section);
    if (!lifted || lifted->holders > 0) return;
    lifted->Restore();
    lifted_.erase(lifted_.begin() + (lifted - lifted_.data()));
}

void HudSectionOverlayLifter::RestoreAll() {
    for (; !lifted_.empty(); lifted_.pop_back()) lifted_.back().Restore();
}

HudSectionOverlayLifter::LiftedSection* HudSectionOverlayLifter::Find(const SceneObject& section) {
    return FindIf(lifted_, [&](const LiftedSection& each) { return each.section == &section; });
}

void HudSectionOverlayLifter::LiftedSection::Restore() const {
    if (!section || !placeholder) return;
    // A tween still running would go on changing the scale and alpha set below.
    Tweens::KillAll(section.Get());
    section->SetParent(placeholder->Parent());
    section->SetSiblingIndex(placeholder->SiblingIndex());
    section->GetTransform().CopyFrom(placeholder->GetTransform());
    section->EnsureComponent<CanvasGroup>().SetAlpha(1);
    placeholder->Destroy();
}

}  // namespace dezaz::meta::rewards
