/*
 * Gives a toggle an id, a picture and perhaps a name, and enlarges it slightly while it is on.
 */
#include "social/groups/manage/GroupSelectItem.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::social {

REFLECT(GroupSelectItem, Base(Toggle), look, avatar, Optional(profileName))

void GroupSelectItem::Setup(std::string id, Sprite picture, const std::string& name) {
    id_ = std::move(id);
    avatar->SetSprite(std::move(picture));
    // Optional, as rows such as the avatars pass no name and may lack the label.
    if (profileName) profileName->SetText(name);
    onValueChanged.Connect(this, [this](bool isOn) { Tweens::Scale(*look, isOn ? 1.05f : 1, 0.2f); });
}

}  // namespace dezaz::social
