#include "meta/inbox/Popup_MailBox.h"

#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/inbox/MailDataContainer.h"

namespace dezaz::meta {

REFLECT(Popup_MailBox, Base(foundation::BasePopup), list, state)

void Popup_MailBox::Setup(std::vector<InboxData> mails) {
    state->ShowLoaded(mails.size());
    list->Show<MailDataContainer>(std::move(mails), &MailDataContainer::Setup);
}

}  // namespace dezaz::meta
