#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::foundation {

// Keeps a button from being pressed twice in a row.
class ButtonBlocker final : public Component {
public:
    Ref<Button> button;
    float delay = 0;

private:
    void OnStart() override { button->onClick.Connect(this, &ButtonBlocker::Block); }
    // The routine ends with its object's activity, and would leave the button dead.
    void OnDisabled() override { Release(); }

    void Block() {
        if (!IsActive()) return;
        isBlocking_ = true;
        button->SetInteractable(false);
        RunAfter(delay, [this] { Release(); });
    }

    void Release() {
        if (std::exchange(isBlocking_, false) && button) button->SetInteractable(true);
    }

    bool isBlocking_ = false;
};

REFLECT(ButtonBlocker, button, delay)

}  // namespace dezaz::foundation
