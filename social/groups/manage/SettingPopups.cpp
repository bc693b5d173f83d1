/*
 * Two popups that return a choice to their opener through a callback and then dismiss themselves.
 * The name popup first refuses an empty text or too few coins and stays open; the avatar popup
 * passes on whichever row is selected.
 */
#include "social/groups/manage/SettingPopups.h"

#include "data/services/wallet/Wallet.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/TextInput.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/manage/GroupCreationAvatars.h"

namespace dezaz::social {

REFLECT(Popup_EditGroupName, Base(foundation::BasePopup), newName, costText, Operation(EditName))
REFLECT(Popup_ChangeGroupAvatar, Base(SocialBasePopup), avatars, Operation(ConfirmChangeAvatar))

void Popup_EditGroupName::OnCreated() {
    BasePopup::OnCreated();
    // Text that is no number counts as 0. The field must be filled before this popup is created,
    // which the profile does when it loads a group.
    cost_ = ParseInt(data::Field<data::ChangeNameCost>().value).value_or(0);
    costText->SetText(PersianNumber(cost_));
}

void Popup_EditGroupName::EditName() {
    if (newName->Text().empty()) return foundation::Toast(GroupStaticTexts::NameShouldNotBeEmpty);
    // Having exactly the cost is enough: 50 coins pay for 50.
    if (data::Wallet().AmountOf("coin") < cost_) return foundation::Toast(GroupStaticTexts::NotEnoughCoins);
    Call(onEdited, newName->Text());
    foundation::Toast(GroupStaticTexts::NameWillChangeAfterConfirmSetting);
    Dismiss();
}

void Popup_ChangeGroupAvatar::Setup(const std::string& currentAvatarId, Callback<const std::string&> onChosen) {
    avatars->Select(currentAvatarId);
    onChosen_ = std::move(onChosen);
}

void Popup_ChangeGroupAvatar::ConfirmChangeAvatar() {
    Call(onChosen_, avatars->Selected());
    Dismiss();
}

}  // namespace dezaz::social
