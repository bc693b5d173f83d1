/*
 * Registers a group button variant that opens the donation popup, where each tab shows or hides
 * the panel of the same index.
 */
#include "social/groups/donations/Popup_Donation.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Toggle.h"
#include "social/groups/GroupBtnComponent.h"

namespace dezaz::social {

namespace {

const Variants donationVariants(
    Container::Social, "GroupBtn",
    {Cached<GroupBtn_OpenPopupService<Popup_Donation>>(Identifiers::GroupBtn::OpenGiftsTab)});

}  // namespace

REFLECT(Popup_Donation, Base(SocialBasePopup), tabs, viewPanels)

void Popup_Donation::OnCreated() {
    SocialBasePopup::OnCreated();
    // at() throws if there are fewer panels than tabs, so the two lists must match in order and
    // length.
    for (size_t index = 0; index < tabs.size(); ++index)
        tabs[index]->onValueChanged.Connect(this,
                                            [panel = viewPanels.at(index)](bool isOn) { panel->SetActive(isOn); });
}

}  // namespace dezaz::social
