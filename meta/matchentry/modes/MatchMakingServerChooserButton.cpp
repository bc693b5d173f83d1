/*
 * Switches one engine button between usable and disabled, and changes its caption only when there
 * is a text to put there.
 */
#include "meta/matchentry/modes/MatchMakingServerChooserButton.h"

#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "meta/matchentry/modes/EntryPriceView.h"

namespace dezaz::meta {

REFLECT(MatchMakingServerChooserButton, costAmount, button, disableLabel, buttonText)

void MatchMakingServerChooserButton::SetActivationState(bool isActive) {
    button->SetInteractable(isActive);
    // The label is the exact opposite of the button's state, so both must change together.
    disableLabel->SetActive(!isActive);
}

void MatchMakingServerChooserButton::SetText(const std::string& text) {
    if (!text.empty()) buttonText->SetText(text);
}

}  // namespace dezaz::meta
