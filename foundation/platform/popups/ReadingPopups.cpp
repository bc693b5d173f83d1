/*
 * Makes two popups known to reflection, with closing as their one named operation.
 */
#include "foundation/platform/popups/ReadingPopups.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(Popup_Rules, Base(BasePopup), Operation(ClosePopup))
REFLECT(Popup_Tutorial, Base(BasePopup), Operation(ClosePopup))

}  // namespace dezaz::foundation
