/*
 * Tells the player how many cups the game master's seat requires.
 */
#include "meta/matchentry/modes/Popup_GodInsufficientCup.h"

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::meta {

REFLECT(Popup_GodInsufficientCup, Base(data::PatientPopup), text, Operation(OnOkayButtonPressed))

void Popup_GodInsufficientCup::Setup() {
    // The minimum is read when Setup runs, so the text does not follow a later change of the
    // field.
    text->SetText("حداقل کاپ مورد نیاز برای \nناظر بودن، " + PersianNumber(data::Field<data::GodMinimumCup>().value) +
                  " کاپ است.");
}

}  // namespace dezaz::meta
