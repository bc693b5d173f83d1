/*
 * Each time the component is enabled, sets both buttons from stored flags; mobileButton may be
 * left unset, hence the test before its use.
 */
#include "server/screens/NewLoginButtonActivator.h"

#include "data/store/DataFields.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::server {

REFLECT(NewLoginButtonActivator, emailButton, Optional(mobileButton))

void NewLoginButtonActivator::OnEnabled() {
    emailButton->SetActive(data::Field<data::IsEmailActiveForNewLogin>().value);
    if (mobileButton) mobileButton->SetActive(data::Field<data::IsMobileActiveForNewLogin>().value);
}

}  // namespace dezaz::server
