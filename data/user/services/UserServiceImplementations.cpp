/*
 * Answers whether the player has a phone number, from a mark set in this session or else from the
 * loaded model.
 */
#include "data/user/services/UserServiceImplementations.h"

#include "data/store/DataFields.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::data {

PLAIN_INSTALLER(ChatPhoneNumberRestrictionActivationServiceInstaller,
                ChatPhoneNumberRestrictionActivationServiceImplementation)

bool UserPhoneNumberCheckerServiceImplementation::HasPhoneNumber() const {
    // An unset mark equals no id. After a change of account the ids differ, and the model decides
    // again.
    if (markedAccount_ == Field<ID>().value) return true;
    const auto identification = port_->FetchFirst<UserIdentification>();
    return identification && !identification->GetPhoneNumber().empty();
}

void UserPhoneNumberCheckerServiceImplementation::MarkPhoneNumberAsSet() {
    markedAccount_ = Field<ID>().value;
}

}  // namespace dezaz::data
