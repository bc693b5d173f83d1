#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/ui/input/PointerEvent.h"

namespace dezaz {
class Image;
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::data {

// A text input with a hint and an error state. Templates use it through the part RTLInputField:
//
//   <RTLInputField name="phone" hint="..." characterLimit="13" align="Center" direction="LeftToRight"/>
class FixedCustomRTLInputField final : public Component, public IPressHandler {
    REFLECTED(FixedCustomRTLInputField)

public:
    const std::string& Text();
    void SetText(std::string text);
    void Clear() { SetText({}); }

    void Activate();
    void Deactivate();
    void SetCharacterLimit(int limit);
    void SetReadOnly(bool readOnly);
    void SetPlaceholderActive(bool active);
    void SetPlaceholderText(std::string placeholderText);
    // Stays until the text changes. Both do nothing without canHandleError.
    void InvokeError(std::string message);
    void ResetError();

    // For what only the input knows, such as its kind.
    TextInput& Input();
    void OnPointerClick(PointerEvent&) override { Activate(); }

    Callback<std::string> OnValueChanged;
    // Whenever editing ends, not only by Enter.
    Callback<std::string> OnSubmit;

private:
    void OnCreated() override { InitializeIfNeeded(); }
    void InitializeIfNeeded();
    TextInput& BuildInput();
    void HandleValueChanged(const std::string& text);
    void ShowText();
    void SetErrorShown(bool shown);

    Ref<Label> displayText;
    Ref<Label> placeholder;
    bool canHandleError = false;
    Ref<Label> errorMessageText;
    Ref<Image> errorFrame;
    Color errorColor = Color::White();
    int characterLimit = 0;
    Ref<TextInput> input;
    Ref<Label> inputRenderer;
    bool isInitialized = false;
    Color initialDisplayTextColor;
};

}  // namespace dezaz::data
