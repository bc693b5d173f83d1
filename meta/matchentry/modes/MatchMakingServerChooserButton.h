/*
 * A button for one engine, with its price, its caption and a label for when it is disabled.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

class EntryPriceView;

class MatchMakingServerChooserButton final : public Component {
public:
    // The popup that owns the button fills in the price through this.
    EntryPriceView& Price() const { return *costAmount; }
    void SetActivationState(bool isActive);
    // An empty text leaves the template's.
    void SetText(const std::string& text);

private:
    REFLECTED(MatchMakingServerChooserButton)

    Ref<EntryPriceView> costAmount;
    Ref<Button> button;
    // Visible only while the button cannot be pressed, once SetActivationState has run.
    Ref<SceneObject> disableLabel;
    Ref<Label> buttonText;
};

}  // namespace dezaz::meta
