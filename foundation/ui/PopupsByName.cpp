/*
 * Looks page classes up by name through reflection and opens them, so a caller needs no header of
 * the popup.
 */
#include "foundation/ui/PopupsByName.h"

#include "engine/reflect/Codec.h"
#include "foundation/app/NotBuiltYet.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

bool HasPopup(std::string_view className) {
    const bool exists = FindType(className, TypeOf<Page>()) != nullptr;
    if (!exists) ExpectNotBuiltYet(className);
    return exists;
}

Page* OpenPopupNamed(std::string_view className) {
    if (!HasPopup(className)) return nullptr;
    const TypeInfo* type = FindType(className, TypeOf<Page>());
    Page* popup = Popups().OpenPopupUntyped(*type);
    // A Setup that takes an argument is left uncalled, and the popup is returned open all the
    // same.
    const OperationInfo* setup = popup ? type->FindOperation("Setup") : nullptr;
    if (setup && !setup->takesArgument) {
        Reading reading;
        setup->invoke(popup, JsonNode(), reading);
    }
    return popup;
}

}  // namespace dezaz::foundation
