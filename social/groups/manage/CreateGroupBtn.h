#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class GroupCreationAvatars;
class GroupCreationFriends;
struct GroupResponse;

// Checks the form of the creation popup, on whose root it stands, and sends it.
class CreateGroupBtn final : public Component {
    REFLECTED(CreateGroupBtn)

    void OnCreated() override;
    void Execute();
    void Send();
    void OfferTheShop();
    void ClosePopup();

    Ref<TextInput> nameInput, descriptionInput;
    Ref<SceneObject> errorText;
    Ref<Label> costText;
    Ref<GroupCreationAvatars> avatars;
    Ref<GroupCreationFriends> friends;
    int cost_ = 0;
    bool isSent_ = false;
};

}  // namespace dezaz::social
