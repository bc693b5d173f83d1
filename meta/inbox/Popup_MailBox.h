/*
 * Declares the popup that lists the mails; it takes its own copy, so later changes in InboxManager
 * do not reach an open list.
 */
#pragma once

#include "foundation/ui/BasePopup.h"
#include "meta/inbox/InboxData.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::meta {

class Popup_MailBox final : public foundation::BasePopup {
public:
    void Setup(std::vector<InboxData> mails);

private:
    REFLECTED(Popup_MailBox)

    Ref<SceneObject> area;
    Ref<RecyclingListView> list;
    Ref<LoadStateView> state;
};

}  // namespace dezaz::meta
