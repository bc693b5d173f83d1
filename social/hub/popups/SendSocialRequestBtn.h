#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::social {

// Shows the text in the label, shakes it and sounds the error.
void ShowShakenError(Label& label, const std::string& text);

// A form that names a player by his mobile number or his account id, and checks both before anything is sent.
class SendSocialRequestBtn final : public Component {
public:
    // As entered; either may be empty.
    struct Addressee {
        std::string velkorId;
        std::string mobileNumber;
        bool isByPhoneNumber = false;
    };

    // Set by the popup. A refusal passes the text to show.
    Callback<const Addressee&, Action, Callback<const std::string&>> send;

private:
    REFLECTED(SendSocialRequestBtn)

    void Execute();
    void OnSent();
    void ToggleTooltip();

    Ref<TextInput> velkorIdInput;
    Ref<TextInput> mobileNumberInput;
    Ref<Label> errorText;
    Ref<SceneObject> tooltip;
    // Takes the form's place when the request has gone out.
    Ref<SceneObject> message;
};

}  // namespace dezaz::social
