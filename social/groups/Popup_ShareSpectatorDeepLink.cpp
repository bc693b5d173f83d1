/*
 * Makes the abstract popup known to reflection as a foundation::BasePopup.
 */
#include "social/groups/Popup_ShareSpectatorDeepLink.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::social {

REFLECT(Popup_ShareSpectatorDeepLink, Base(foundation::BasePopup))

}  // namespace dezaz::social
