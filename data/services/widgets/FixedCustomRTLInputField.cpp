/*
 * Pairs a text input, which takes the typing, with a separate label that shows the text.
 * InitializeIfNeeded finds or builds the input, hides its own label and connects its events; the
 * public methods go through it first, so they work even before OnCreated. Each change then runs
 * through HandleValueChanged, which updates the display, tells the listener and removes the error.
 * The error state colours the display label and fades in a frame and a message.
 */
#include "data/services/widgets/FixedCustomRTLInputField.h"

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/RectMask.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/layout/Layout.h"
#include "engine/ui/widgets/ScrollView.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::data {
namespace {

constexpr float errorFadeSeconds = 0.5f;

// Anchors at both corners with zero offsets make the child fill its parent and follow its size.
SceneObject& CreateStretchedChild(std::string name, SceneObject& parent) {
    SceneObject& child = SceneObject::Create(std::move(name), &parent);
    child.GetTransform().SetAnchors({0, 0}, {1, 1});
    child.GetTransform().SetOffsets({}, {});
    return child;
}

}  // namespace

REFLECT(FixedCustomRTLInputField, Base(Component), displayText, Optional(placeholder), canHandleError,
        Optional(errorMessageText), Optional(errorFrame), errorColor, characterLimit, Operation(Clear),
        Operation(Activate), Operation(Deactivate))

TextInput& FixedCustomRTLInputField::Input() {
    InitializeIfNeeded();
    return *input;
}

const std::string& FixedCustomRTLInputField::Text() {
    return Input().Text();
}

void FixedCustomRTLInputField::SetText(std::string text) {
    Input().SetText(std::move(text));
    // Called here directly, so the display is right whether or not the input reports a text set by
    // code.
    ShowText();
}

void FixedCustomRTLInputField::Activate() {
    // Input() has to come first: it fills the input member that the rest of the line uses.
    if (!Input().readOnly) input->Activate();
}

void FixedCustomRTLInputField::Deactivate() {
    Input().Deactivate();
}

void FixedCustomRTLInputField::SetCharacterLimit(int limit) {
    // Both copies are set, because HandleValueChanged writes this component's limit back to the
    // input after each change.
    Input().characterLimit = characterLimit = limit;
}

void FixedCustomRTLInputField::SetReadOnly(bool readOnly) {
    Input().readOnly = readOnly;
    input->SetInteractable(!readOnly);
}

void FixedCustomRTLInputField::SetPlaceholderActive(bool active) {
    InitializeIfNeeded();
    if (placeholder) placeholder->SetActive(active);
}

void FixedCustomRTLInputField::SetPlaceholderText(std::string placeholderText) {
    InitializeIfNeeded();
    if (placeholder) placeholder->SetText(std::move(placeholderText));
}

void FixedCustomRTLInputField::InvokeError(std::string message) {
    InitializeIfNeeded();
    // Without canHandleError the error label and frame may be unset, as both are optional, so
    // nothing below may run.
    if (!canHandleError) return;
    errorMessageText->SetText(ToPersianDigits(message));
    errorMessageText->SetColor(errorColor);
    displayText->SetColor(errorColor);
    SetErrorShown(true);
    for (Graphic* graphic : std::initializer_list<Graphic*>{errorFrame.Get(), errorMessageText.Get()}) {
        // An error raised during an earlier fade starts again from invisible, without two fades on
        // one graphic.
        Tweens::KillAll(graphic);
        graphic->SetAlpha(0);
        Tweens::Fade(*graphic, 1, errorFadeSeconds).SetEase(Ease::InBounce);
    }
}

void FixedCustomRTLInputField::ResetError() {
    InitializeIfNeeded();
    if (!canHandleError) return;
    SetErrorShown(false);
    displayText->SetColor(initialDisplayTextColor);
}

void FixedCustomRTLInputField::SetErrorShown(bool shown) {
    errorFrame->SetActive(shown);
    errorMessageText->SetActive(shown);
    // Inside a scroll view the layout is redone at once, not left for later, as the message and
    // frame come or go.
    if (GetObject().GetComponentInParent<ScrollView>()) Layout::Now(GetObject());
}

void FixedCustomRTLInputField::InitializeIfNeeded() {
    // The flag is set before the work, so a call that comes back here during the setup returns
    // instead of connecting everything twice.
    if (std::exchange(isInitialized, true)) return;
    input = GetObject().GetComponentInChildren<TextInput>(Inactive::Include);
    if (!input) input = &BuildInput();
    input->characterLimit = characterLimit;
    inputRenderer = input->GetLabel();
    // An input that edits the display label itself stays visible, and so shows its caret.
    if (inputRenderer != displayText) {
        // Hidden by its alpha and not deactivated, since ShowText still reads the masked password
        // from this label. The group also keeps it from taking touches.
        auto& inputRendererGroup = inputRenderer->GetObject().EnsureComponent<CanvasGroup>();
        inputRendererGroup.SetAlpha(0);
        inputRendererGroup.SetBlocksTouches(false);
        inputRendererGroup.SetInteractable(false);
    }
    // Drops every handler connected earlier, so listeners belong on OnValueChanged and OnSubmit of
    // this component.
    input->onValueChanged.DisconnectAll();
    input->onValueChanged.Connect(this, &FixedCustomRTLInputField::HandleValueChanged);
    input->onEndEdit.DisconnectAll();
    input->onEndEdit.Connect(this, [this](const std::string& text) { Call(OnSubmit, text); });
    ShowText();
    // ResetError returns to this colour, so it has to be read before any error changes it.
    // InvokeError ensures that by initializing first.
    initialDisplayTextColor = displayText->GetColor();
}

TextInput& FixedCustomRTLInputField::BuildInput() {
    SceneObject& holder = CreateStretchedChild("TMP_Input", GetObject());
    holder.AddComponent<Image>().SetAlpha(0);
    SceneObject& viewport = CreateStretchedChild("Text Area", holder);
    viewport.AddComponent<RectMask>();
    auto& built = holder.AddComponent<TextInput>();
    // The label must be set before the input is returned, as InitializeIfNeeded asks for it right
    // away.
    built.SetLabel(CreateStretchedChild("Text", viewport).AddComponent<Label>());
    return built;
}

void FixedCustomRTLInputField::HandleValueChanged(const std::string& text) {
    ShowText();
    input->characterLimit = characterLimit;
    Call(OnValueChanged, text);
    // Comes after the listener, so an error that is to last has to be raised outside
    // OnValueChanged, for instance from OnSubmit.
    ResetError();
}

void FixedCustomRTLInputField::ShowText() {
    // From the renderer, where a password is masked already.
    displayText->SetText(input->kind == TextKind::Password ? inputRenderer->Text() : input->Text());
    // Depends on the real text, not on what is displayed.
    if (placeholder) placeholder->SetActive(input->Text().empty());
}

}  // namespace dezaz::data
