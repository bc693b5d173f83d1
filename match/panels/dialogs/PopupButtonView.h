#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Button;
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::match {

// One answer of a dialog that is put together while the match runs.
class PopupButtonView : public UnityView {
public:
    // An empty text or skin leaves the template's own.
    void SetText(const std::string& text);
    void SetSkin(std::string_view skin);
    void SetIcon(Sprite sprite);
    void SetOnClick(Action action);
    void SetIntractableState(bool isIntractable);

private:
    REFLECTED(PopupButtonView)

    Ref<Button> button;
    Ref<Image> background;
    Ref<Image> icon;
    Ref<Label> label;
};

}  // namespace dezaz::match
