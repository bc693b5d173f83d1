#include "engine/base/Utf8.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "server/support/DirtiableContentSizeFitter.h"

namespace dezaz::devtools {

// Repeats what is typed in a label; a password as stars.
class VarrikInputField : public Component {
public:
    Ref<TextInput> inputField;
    Ref<Label> inputText;

protected:
    virtual void InputChange(const std::string& text) {
        inputText->SetText(inputField->kind == TextKind::Password ? std::string(DecodeUtf8(text).size(), '*') : text);
    }

private:
    void OnCreated() override { inputField->onValueChanged.Connect(this, &VarrikInputField::InputChange); }
};

// Also keeps its own height that of the text, if its parent follows its content.
class InputFieldController final : public VarrikInputField {
    void InputChange(const std::string& text) override {
        VarrikInputField::InputChange(text);
        FixSize();
    }

    void FixSize() {
        auto* fitter = GetObject().Parent()->GetComponent<server::DirtiableContentSizeFitter>();
        const float height = inputText->PreferredHeight(inputText->GetTransform().Size().x);
        if (!fitter || height < 20) return;
        GetTransform().SetOwnLength(1, height);
        fitter->UpdateDirty();
    }
};

REFLECT(VarrikInputField, inputField, inputText)
REFLECT(InputFieldController, Base(VarrikInputField))

}  // namespace dezaz::devtools
