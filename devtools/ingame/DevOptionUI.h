#pragma once

#include "devtools/options/DevOptionRegistry.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Dropdown;
class Label;
class TextInput;
}  // namespace dezaz

namespace dezaz::devtools {

// The panel from which a developer searches an operation, fills in its arguments and runs it.
class DevOptionUI final : public Component {
    REFLECTED(DevOptionUI)

public:
    void Initialize(const DevOptionRegistry& options);
    void Close() { SetActive(false); }

private:
    void OnMethodSelected(int index);
    void OnSearchChanged(std::string search);
    void OnRunClicked();

    Ref<Dropdown> methodDropdown;
    Ref<SceneObject> inputFieldParent;
    Ref<TextInput> inputFieldTemplate;
    Ref<Label> dropdownSelectedMethodText;
    Ref<Label> failureText;

    std::vector<DevMethod> allMethods_;
    std::vector<const DevMethod*> methods_;
    const DevMethod* selectedMethod_ = nullptr;
    std::vector<Ref<TextInput>> activeInputs_;
};

}  // namespace dezaz::devtools
