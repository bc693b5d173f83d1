#pragma once

#include "engine/ui/widgets/Button.h"

namespace dezaz {

class Label;

// Shows the chosen option in "caption". A tap shows "list", in which the hidden button "option" is copied for each.
class Dropdown final : public Control {
public:
    Dropdown() : Control(1) {}

    const std::vector<std::string>& Options() const { return options_; }
    void SetOptions(std::vector<std::string> options);
    // The index of the chosen option.
    int Value() const { return value_; }
    void SetValue(int value);
    void SetValueWithoutNotify(int value);

    bool IsOpen() const;
    void Open();
    void Close();
    void OnPointerClick(PointerEvent& event) override;

    WidgetEvent<int> onValueChanged;

private:
    REFLECTED(Dropdown)

    void OnEnabled() override;

    std::vector<std::string> options_;
    int value_ = 0;
    Ref<Label> caption_;
    Ref<SceneObject> list_;
    Ref<Button> option_;
};

}  // namespace dezaz
