#include "foundation/ui/PopupsByName.h"

#include "engine/reflect/Codec.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {

bool HasPopup(std::string_view className) {
    return FindType(className, TypeOf<Page>()) != nullptr;
}

Page* OpenPopupNamed(std::string_view className) {
    const TypeInfo* type = FindType(className, TypeOf<Page>());
    Page* popup = type ? Popups().OpenPopupUntyped(*type) : nullptr;
    const OperationInfo* setup = popup ? type->FindOperation("Setup") : nullptr;
    if (setup && !setup->takesArgument) {
        Reading reading;
        setup->invoke(popup, JsonNode(), reading);
    }
    return popup;
}

}  // namespace dezaz::foundation
