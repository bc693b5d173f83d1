#pragma once

#include "engine/tween/Tween.h"
#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

// The button on a seat that throws an emote at its player. It always shows, with the last emote that hit him.
class PlayerEmoteButtonView final : public ButtonView {
public:
    void SetIcon(const Sprite& emoteIcon);
    void SetPressable(bool isPressable);
    void ResetView() override { SetPressable(false); }

private:
    REFLECTED(PlayerEmoteButtonView)
    Ref<Image> icon;
    Sequence change_;
};

}  // namespace dezaz::match
