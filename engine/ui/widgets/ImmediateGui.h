#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace dezaz {

// For developer tools: a panel whose widgets a subclass names anew in every frame.
//
//   void OnGui() override { if (DrawButton("Sign in")) SignIn(); }
//
// Behind it are ordinary widgets, kept for as long as the same kinds are named in the same order.
class ImmediateGui : public Component {
protected:
    virtual void OnGui() = 0;

    void DrawLabel(const std::string& text);
    // True in the frame of the tap.
    bool DrawButton(const std::string& text);
    // Returns the text as the player has changed it.
    std::string DrawTextField(const std::string& text);
    void BeginRow();
    void BeginScroll(float height);
    // Closes the latest row or scroll area.
    void End();

    void OnDisabled() override;

private:
    struct Level {
        Ref<SceneObject> container;
        int used = 0;
    };

    void LateUpdate() final;
    SceneObject& Next(const std::string& kind);
    bool WasWorked(const SceneObject& widget) const { return worked_ == &widget; }

    Ref<SceneObject> panel_;
    std::vector<Level> levels_;
    Ref<SceneObject> worked_;
};

}  // namespace dezaz
