#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::data {

// A list of texts to choose from, which reports the text and not its place. The part RTLDropdownField is its look.
class RTLDropdown final : public Component {
    REFLECTED(RTLDropdown)

public:
    // After a change of the options.
    void RefreshOptions();
    void ToggleDropdown();
    void SelectOption(std::string value);

    std::vector<std::string> options;
    Callback<std::string> OnOptionSelected;

private:
    void OnStart() override;

    Ref<SceneObject> dropdownContainer;
    Ref<Button> optionTemplate;
    Ref<Label> selectedText;
    Ref<Button> toggleButton;
    bool isOpen = false;
    std::vector<Ref<Button>> createdButtons;
};

}  // namespace dezaz::data
