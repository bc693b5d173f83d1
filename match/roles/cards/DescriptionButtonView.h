#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class CanvasGroup;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// Names the player's role for the whole match. It is invisible, and lets taps through, until it is shown.
class DescriptionButtonView final : public UnityView {
public:
    void SetDescriptionButtonAction(Action onOpenAction);
    void SetRole(const std::string& roleName, const Sprite& roleFace);
    void ShowRoleDescription(float targetAlpha, float fadeDuration);

private:
    REFLECTED(DescriptionButtonView)

    Ref<CanvasGroup> group;
    Ref<Button> button;
    Ref<Image> face;
    Ref<Label> roleDescriptionText;
};

}  // namespace dezaz::match
