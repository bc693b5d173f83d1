#pragma once

#include <string>

#include "engine/gfx/Sprite.h"
#include "engine/ui/widgets/Toggle.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::social {

// An avatar or a friend that can be ticked.
class GroupSelectItem final : public Toggle {
public:
    void Setup(std::string id, Sprite picture, const std::string& name = {});
    const std::string& Id() const { return id_; }

private:
    REFLECTED(GroupSelectItem)

    Ref<SceneObject> look;
    Ref<Image> avatar;
    Ref<Label> profileName;
    std::string id_;
};

}  // namespace dezaz::social
