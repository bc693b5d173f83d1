#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Image;
}  // namespace dezaz

namespace dezaz::rooms {

// One picture among those that a room could be given.
class RoomImageButtonView final : public Component {
public:
    void Setup(const std::string& avatarId, Action onClick);
    void SetSelectedIconVisibility(bool isSelected) { selectedIcon_->SetActive(isSelected); }

private:
    REFLECTED(RoomImageButtonView)

    Ref<Button> clickBtn_;
    Ref<Image> icon_;
    Ref<SceneObject> selectedIcon_;
};

}  // namespace dezaz::rooms
