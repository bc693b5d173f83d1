#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"

namespace dezaz::server {

// Empties its object's label as soon as the player types his correction, in whichever field.
class InlineErrorLine final : public Component {
private:
    void OnDisabled() override { input_ = nullptr; }

    // What changes in the same frame as the error is its cause, or the clearing of a wrong code.
    void LateUpdate() override {
        Label& line = *GetObject().GetComponent<Label>();
        TextInput* input = TextInput::Focused();
        if (input && input == input_.Get() && input->Text() != typed_ && line.Text() == error_) line.SetText("");
        input_ = input;
        typed_ = input ? input->Text() : "";
        error_ = line.Text();
    }

    Ref<TextInput> input_;
    std::string typed_;
    std::string error_;
};

REFLECT(InlineErrorLine, Base(Component))

}  // namespace dezaz::server
