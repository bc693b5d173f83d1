#pragma once

#include "foundation/ui/BasePopup.h"
#include "server/account/AuthenticationMethodRepositoryService.h"

namespace dezaz::server {

struct AuthenticationMethodDto {
    AuthenticationMethod Method = AuthenticationMethod::None;
    Action OnActionClicked;
};

// The objects that show a method, and the button that picks it where there is a choice.
struct AuthenticationMethodUiPair {
    void Show(bool isShown) const;

    AuthenticationMethod method = AuthenticationMethod::None;
    std::vector<Ref<SceneObject>> containers;
    Ref<Button> button;
};

// Lets the player pick how his one-time code is sent. Closing it after the pick is the caller's business.
class Popup_SelectAuthenticationMethod final : public foundation::BasePopup {
public:
    // A method that the template has no pair for is left out.
    void Setup(const std::vector<AuthenticationMethodDto>& methods);

private:
    REFLECTED(Popup_SelectAuthenticationMethod)

    std::vector<AuthenticationMethodUiPair> uiPairs;
};

}  // namespace dezaz::server
