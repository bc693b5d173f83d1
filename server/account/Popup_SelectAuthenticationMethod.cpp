#include "server/account/Popup_SelectAuthenticationMethod.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::server {

REFLECT(AuthenticationMethodUiPair, method, containers, Optional(button))
REFLECT(Popup_SelectAuthenticationMethod, Base(foundation::BasePopup), uiPairs)

void AuthenticationMethodUiPair::Show(bool isShown) const {
    for (const Ref<SceneObject>& container : containers) container->SetActive(isShown);
}

void Popup_SelectAuthenticationMethod::Setup(const std::vector<AuthenticationMethodDto>& methods) {
    for (const AuthenticationMethodUiPair& pair : uiPairs) pair.Show(false);
    for (const AuthenticationMethodDto& dto : methods) {
        const auto* pair = FindIf(uiPairs, [&](const auto& candidate) { return candidate.method == dto.Method; });
        if (!pair) continue;
        pair->Show(true);
        pair->button->SetListener(this, [action = dto.OnActionClicked] { Call(action); });
    }
}

}  // namespace dezaz::server
