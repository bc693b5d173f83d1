/*
 * Offers a way back to the match last watched, whose id is in the data store; yes passes it to the
 * callback, and no erases it.
 */
#include "meta/matchentry/modes/Popup_RejoinSpectator.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(Popup_RejoinSpectator, Base(data::PatientPopup), Operation(OnYesButtonPressed), Operation(OnNoButtonPressed))

void Popup_RejoinSpectator::Setup(Callback<const std::string&> joinAsSpectator) {
    joinAsSpectator_ = std::move(joinAsSpectator);
}

void Popup_RejoinSpectator::OnYesButtonPressed() {
    // The callback gets a copy of the id, which stays valid even if the field changes during the
    // call.
    if (TakeAnswer()) Call(joinAsSpectator_, std::string(data::Field<data::LastSpectatingID>().value));
}

void Popup_RejoinSpectator::OnNoButtonPressed() {
    if (TakeAnswer()) data::Field<data::LastSpectatingID>().SetValue("");
}

}  // namespace dezaz::meta
