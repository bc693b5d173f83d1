/*
 * Runs a settings tick that can be flipped only once the group has its option. The tick's state is
 * the visibility of the check mark itself, which Setup writes and IsOn reads back. Tapping a
 * locked tick explains the lock in a toast.
 */
#include "social/groups/manage/CheckmarkHandlerBtn.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupStaticTexts.h"

namespace dezaz::social {

REFLECT(CheckmarkHandlerBtn, Base(Component), optionType, checkMark, block, Operation(Execute))

void CheckmarkHandlerBtn::Setup(bool isOn) {
    checkMark->SetActive(isOn);
    block->SetActive(!IsUnlocked());
}

bool CheckmarkHandlerBtn::IsUnlocked() const {
    // SetOpenGroup sets both flags to false, so the tick counts as locked until they are set for
    // the new group.
    return optionType == OptionType::IsSearchable ? data::Field<data::HasGroupSearchableOption>().value
                                                  : data::Field<data::HasGroupHideMemberOption>().value;
}

void CheckmarkHandlerBtn::Execute() {
    // Flips only what is shown; nothing is sent from here.
    if (IsUnlocked()) return Setup(!IsOn());
    if (optionType == OptionType::HideMember) return foundation::Toast(GroupStaticTexts::GroupLevelUnlcoked);
    // Everywhere else the player sees a level's number, which is one below its id.
    const int number = std::max(0, data::Field<data::GroupSearchableLevelRequried>().value - 1);
    // A stored level id of 5 is shown as 4, and an id of 0 stays at 0 instead of becoming -1.
    foundation::Toast(Format(GroupStaticTexts::MinimumLevelRequiredForUnlock, PersianNumber(number)));
}

}  // namespace dezaz::social
