/*
 * Draws one shop item from its DTO and turns a click on it into onChosen or a toast. Execute can
 * be run again on the same cell whenever the item's state changes, since it sets each part anew.
 */
#include "social/groups/shop/SetupItemComponent.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"

namespace dezaz::social {

namespace {

// Ownership goes before price: an owned item priced 500 reads Choose or Chosen, and 500 shows only
// while it is not owned.
std::string StateText(const GroupShopItemDto& item) {
    using namespace GroupStaticTexts;
    if (item.IsOwned) return item.IsSelected ? Chosen : Choose;
    return item.Price == 0 ? Free : PersianNumber(item.Price);
}

// The order decides: a selected item stays violet even for a player without rights, and grey hides
// whether the item is owned.
const char* ButtonSkin(const GroupShopItemDto& item) {
    if (item.IsSelected) return "violetSmall";
    if (item.IsLocked || !ManagesOpenGroup()) return "greySmall";
    return item.IsOwned ? "blueSmall" : "greenSmall";
}

}  // namespace

REFLECT(SetupItemComponent, Base(Component), ItemImage, BuyButton, ItemStateText, MinimumLevelText, CurrencyImage,
        LockGameObject, SelectionGameObject, Operation(OnCellClick))

void SetupItemComponent::Execute(const GroupShopItemDto& item) {
    // Kept because OnCellClick runs later, without the item at hand.
    isLocked_ = item.IsLocked;
    ItemImage->SetSprite(item.Picture);
    BuyButton->SetSkin(ButtonSkin(item));
    ItemStateText->SetText(StateText(item));
    CurrencyImage->SetActive(!item.IsOwned && item.Price > 0);
    LockGameObject->SetActive(item.IsLocked);
    MinimumLevelText->SetText(Format(GroupStaticTexts::MinimumLevelForUnlock, PersianNumber(item.UnlockLevel)));
    SelectionGameObject->SetActive(item.IsSelected);
}

// Both toasts are shown when both reasons hold. Rights are asked again at the click, not taken
// from the last drawing.
void SetupItemComponent::OnCellClick() {
    if (!ManagesOpenGroup()) foundation::Toast(GroupStaticTexts::GroupPrivilegesNeededToChange);
    if (isLocked_) foundation::Toast(GroupStaticTexts::GroupLevelUnlcoked);
    if (ManagesOpenGroup() && !isLocked_) Call(onChosen);
}

}  // namespace dezaz::social
