#pragma once

#include <vector>

#include "engine/scene/SceneObject.h"

namespace dezaz::meta::rewards {

// Brings sections of the header in front of the overlay, where they keep their place on the screen, and back.
class HudSectionOverlayLifter {
public:
    // Lifts are counted. True for the first.
    bool Lift(SceneObject& section, SceneObject& overlayHost);
    // True when no other reward holds the section.
    bool Release(const SceneObject& section);
    // Unless it has been lifted again meanwhile.
    void Restore(const SceneObject& section);
    void RestoreAll();
    // The scale at which a lifted section looks as it did in the header.
    Vec2 BaseScaleOf(const SceneObject& section) { return Find(section)->baseScale; }

private:
    struct LiftedSection {
        void Restore() const;

        Ref<SceneObject> section;
        // Holds its place among the siblings, and its placement.
        Ref<SceneObject> placeholder;
        Vec2 baseScale;
        int holders = 1;
    };

    LiftedSection* Find(const SceneObject& section);

    std::vector<LiftedSection> lifted_;
};

}  // namespace dezaz::meta::rewards
