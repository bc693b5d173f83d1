#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/BasePopup.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::devtools {

// Opens any popup by its class's name, without the Setup that its real opener would call.
struct PopupTester final : Component {
    void OpenPopup() {
        const TypeInfo* type = FindType(Trim(popup->Text()), TypeOf<foundation::BasePopup>());
        if (type && foundation::Popups().OpenPopupUntyped(*type)) return;
        Log::Error("[PopupTester]: There is no popup {}", popup->Text());
        foundation::Toast("No such popup");
    }

    Ref<TextInput> popup;
};

REFLECT(PopupTester, popup, Operation(OpenPopup))

}  // namespace dezaz::devtools
