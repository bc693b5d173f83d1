#pragma once

#include "engine/base/Action.h"
#include "match/board/views/GreyableView.h"

namespace dezaz {
class Button;
class Image;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

struct AvatarIconAsset;

class AvatarIconView final : public GreyableView {
public:
    void SetAvatarIcon(const AvatarIconAsset& avatar);
    void SetAvatarFrame(const Sprite& frame);
    // Replaces the action before it; without one a tap does nothing.
    void SetOnClickAction(Action action);
    void MarkAsOwn();

private:
    REFLECTED(AvatarIconView)
    Ref<Image> rim;
    Ref<Image> avatarIcon;
    Ref<Image> avatarFrameIcon;
    Ref<Button> button;
};

}  // namespace dezaz::match
