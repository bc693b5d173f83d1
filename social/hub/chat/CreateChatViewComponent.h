#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class RecyclingListView;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

class PaginateComponent;

// A chat that covers the social page, on the part ChatScreen. The menu's bars are away while it is open.
class CreateChatViewComponent : public Component {
public:
    // Closes it.
    void OnBack();

protected:
    // An heir that overrides it calls this one.
    void OnCreated() override;
    // The send button, and Enter.
    virtual void OnSend() = 0;

    Ref<RecyclingListView> messages;
    Ref<PaginateComponent> pager;
    Ref<TextInput> inputField;

private:
    REFLECTED(CreateChatViewComponent)
};

}  // namespace dezaz::social
