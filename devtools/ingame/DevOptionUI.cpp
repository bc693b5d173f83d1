/*
 * Shows the registered operations in a dropdown, narrows them by a search text and runs the chosen
 * one with the texts typed in. Initialize copies the operations and starts with an empty search. A
 * search refills the dropdown and selects its first hit, a selection rebuilds the input fields,
 * and a run passes their texts on in order.
 */
#include "devtools/ingame/DevOptionUI.h"

#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Dropdown.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::devtools {

REFLECT(DevOptionUI, Base(Component), methodDropdown, inputFieldParent, inputFieldTemplate, dropdownSelectedMethodText,
        failureText, Operation(Close), Operation(OnMethodSelected), Operation(OnSearchChanged), Operation(OnRunClicked))

void DevOptionUI::Initialize(const DevOptionRegistry& options) {
    allMethods_ = options.FindAll();
    OnSearchChanged({});
}

void DevOptionUI::OnSearchChanged(std::string search) {
    const std::string wanted = ToLower(Trim(search));
    std::vector<std::string> names;
    // These pointers lead into allMethods_, as does selectedMethod_, so that vector must not grow
    // or shrink while they are in use.
    methods_.clear();
    for (const DevMethod& method : allMethods_) {
        if (!Contains(ToLower(method.Name), wanted)) continue;
        methods_.push_back(&method);
        names.push_back(Isolate(method.Name));
    }
    methodDropdown->SetOptions(std::move(names));
    // Set silently, because OnMethodSelected is called by hand below and would otherwise run
    // twice. If nothing matches, it is not called and the previous selection stays.
    methodDropdown->SetValueWithoutNotify(0);
    if (!methods_.empty()) OnMethodSelected(0);
}

void DevOptionUI::OnMethodSelected(int index) {
    selectedMethod_ = methods_.at(index);
    dropdownSelectedMethodText->SetText(selectedMethod_->Name);
    failureText->SetActive(false);
    // The exchange empties the list first, so it holds no destroyed input while the new ones are
    // added.
    for (const Ref<TextInput>& input : std::exchange(activeInputs_, {})) input->GetObject().Destroy();
    for (const DevParameter& parameter : selectedMethod_->Parameters) {
        TextInput* input = Instantiate(inputFieldTemplate, inputFieldParent);
        input->GetObject().SetName(parameter.name);
        input->SetActive(true);
        input->Placeholder()->SetText(Format("{} ({})", parameter.name, parameter.typeName));
        activeInputs_.push_back(input);
    }
}

void DevOptionUI::OnRunClicked() {
    if (!selectedMethod_) return;
    std::vector<std::string> texts;
    for (const Ref<TextInput>& input : activeInputs_) texts.push_back(input->Text());
    try {
        selectedMethod_->Invoke(texts);
        failureText->SetActive(false);
        Close();
    } catch (const std::exception& failure) {
        Log::Error("[DevOptionUI] {}: {}", selectedMethod_->Name, failure.what());
        failureText->SetText(failure.what());
        failureText->SetActive(true);
    }
}

}  // namespace dezaz::devtools
