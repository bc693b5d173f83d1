/*
 * Builds the row of removed roles and times their stamps. Items are added before Show, which opens
 * the popup and starts the countdown to its closing.
 */
#include "match/roles/cards/InGameRolesAnnouncementView.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "match/roles/cards/RoleAnnouncementItemView.h"

namespace dezaz::match {

REFLECT(InGameRolesAnnouncementView, Base(PopupView), roleItemsParent, removedMarkInitialDelay, removedMarkStagger,
        autoCloseDelay)

void InGameRolesAnnouncementView::Show() {
    OpenPopup();
    if (autoCloseDelay > 0) RunAfter(autoCloseDelay, [this] { ClosePopup(); });
}

void InGameRolesAnnouncementView::AddRoleItem(const CardFace& role) {
    auto& item = *Instantiate<RoleAnnouncementItemView>(roleItemsParent);
    item.SetRole(role);
    // With the default times the stamps fall at 0.25, 0.33 and 0.41 seconds.
    item.StampRemovedMark(removedMarkInitialDelay + removedMarkStagger * static_cast<float>(markedItemCount_++));
}

}  // namespace dezaz::match
