/*
 * Sizes the mailbox to its number of mails and hands them to a recycling list, whose rows are
 * filled by MailDataContainer::Setup.
 */
#include "meta/inbox/Popup_MailBox.h"

#include <algorithm>

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/inbox/MailDataContainer.h"

namespace dezaz::meta {

REFLECT(Popup_MailBox, Base(foundation::BasePopup), area, list, state)

void Popup_MailBox::Setup(std::vector<InboxData> mails) {
    constexpr float emptyHeight = 420, fullHeight = 1180;
    // With a row pitch of 100, three mails need 300 and get 420, while twenty need 2000 and get
    // 1180.
    const float rowsHeight = list->RowPitch() * static_cast<float>(mails.size());
    area->GetTransform().SetOwnLength(1, std::clamp(rowsHeight, emptyHeight, fullHeight));
    state->ShowLoaded(mails.size());
    // Last, because the mails are moved away here and their number is needed above.
    list->Show<MailDataContainer>(std::move(mails), &MailDataContainer::Setup);
}

}  // namespace dezaz::meta
