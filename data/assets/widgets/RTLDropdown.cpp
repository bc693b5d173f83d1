/*
 * Builds a dropdown from a list of strings. RefreshOptions replaces the buttons with one copy of
 * the template for each option; a click on one shows its text, reports it and closes the list.
 */
#include "data/assets/widgets/RTLDropdown.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::data {

REFLECT(RTLDropdown, Base(Component), dropdownContainer, optionTemplate, selectedText, toggleButton, options)

void RTLDropdown::OnStart() {
    dropdownContainer->SetActive(false);
    toggleButton->SetListener(this, &RTLDropdown::ToggleDropdown);
    RefreshOptions();
}

void RTLDropdown::RefreshOptions() {
    // The exchange empties the list first, so only the new buttons are in it afterwards.
    for (const Ref<Button>& button : std::exchange(createdButtons, {})) {
        if (button) button->GetObject().Destroy();
    }
    for (const std::string& option : options) {
        Button* button = Instantiate(optionTemplate, dropdownContainer);
        button->SetActive(true);
        // The container may be closed at this point, so the search has to include inactive labels.
        Ref(button->GetObject().GetComponentInChildren<Label>(Inactive::Include))->SetText(option);
        // Captures a copy of the option, as the click comes long after the loop.
        button->SetListener(this, [this, option] { SelectOption(option); });
        createdButtons.push_back(button);
    }
}

void RTLDropdown::ToggleDropdown() {
    isOpen = !isOpen;
    dropdownContainer->SetActive(isOpen);
}

// Takes its own copy: the callback may refresh the options, which destroys the clicked button
// along with the string that its listener holds.
void RTLDropdown::SelectOption(std::string value) {
    selectedText->SetText(value);
    Call(OnOptionSelected, value);
    ToggleDropdown();
}

}  // namespace dezaz::data
