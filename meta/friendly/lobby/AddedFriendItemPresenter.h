#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// A guest's place in the lobby, taken or free.
class AddedFriendItemPresenter final : public Component {
public:
    void FillData(const std::string& avatarId, const std::string& name);
    void SetStatus(bool isReady);
    void ShowEmpty();

private:
    REFLECTED(AddedFriendItemPresenter)

    Ref<SceneObject> guest, emptySlot, readyImage;
    Ref<Image> avatarFace;
    Ref<Label> friendName;
};

}  // namespace dezaz::meta
