/*
 * Fills one row of the groups tab from its item and acts on its taps. Setup stores the item, and
 * the handlers later take the id from it, so they act on whatever the row showed last. A tapped
 * invitation opens the group's profile, while a tapped group opens its chat through the page
 * controller. Both the success and the failure of an answer end in a rebuilt tab.
 */
#include "social/groups/tab/GroupTabItem.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/base/Strings.h"
#include "engine/graphics/ShowUnlessEmpty.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/groups/api/GroupScreens.h"
#include "social/groups/api/GroupServerManager.h"
#include "social/groups/api/GroupStaticTexts.h"
#include "social/groups/api/OpenGroup.h"
#include "social/groups/profile/Popup_GroupProfile.h"
#include "social/groups/tab/GroupPageController.h"
#include "social/groups/widgets/GroupEmblem.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/tabs/AcceptIgnoreButtons.h"
#include "social/hub/tabs/SocialTabList.h"

namespace dezaz::social {

namespace {

// Donations and the levels that they bring leave the line as it was.
std::string LastMessageLine(const ChatCache& chat) {
    // Walks from the newest message back, and the first one that is neither a donation nor a
    // level-up decides the line. If it has no sender name or no text, the line is empty; older
    // messages are not tried.
    for (auto message = chat.messages.rbegin(); message != chat.messages.rend(); ++message) {
        if (message->Type == messageType::Donation || message->Type == messageType::LevelUp) continue;
        const std::string text =
            message->Type == messageType::Sticker ? GroupStaticTexts::Sticker : ReplaceAll(message->message, "\n", " ");
        if (message->Type == messageType::System) return text;
        const std::string& sender = message->sender.profileName;
        return sender.empty() || text.empty() ? "" : Isolate(sender) + ": " + text;
    }
    return {};
}

// When only the answer was lost, the invitation is gone.
void ReloadAfterFailure() {
    data::Overlay().StopShowingLoadingOverlay();
    RebuildGroupsTab();
}

}  // namespace

REFLECT(GroupTabItem, Base(Component), emblem, groupNameText, groupCommentText, unseenMessages, acceptIgnoreRequest,
        Operation(OnTap), Operation(Accept), Operation(Ignore))

void GroupTabItem::Setup(const SocialTabItemInfo& item) {
    // Setting up the same invitation again must not reset buttons whose answer is still under way.
    if (item.Type != item_.Type || item.Id != item_.Id) acceptIgnoreRequest->Reset();
    item_ = item;
    const bool isInvitation = item.Type == socialTabItemType::GroupRequests;
    // A group without a chat record also gives null here, which leads to an empty comment and a
    // count of 0.
    const ChatCache* chat = isInvitation ? nullptr : GroupChats()->Find(ToText(item.Id));
    emblem->Show(item.Avatar, GroupFrameOf(item.Level));
    groupNameText->SetText(item.Name);
    ShowUnlessEmpty(*groupCommentText, chat ? LastMessageLine(*chat) : "");
    unseenMessages->SetCount(chat ? chat->UnreadCount() : 0);
    acceptIgnoreRequest->SetActive(isInvitation);
}

void GroupTabItem::OnTap() {
    if (item_.Type == socialTabItemType::GroupRequests) {
        SetOpenGroup(item_.Id);
        foundation::Popups().OpenPopup<Popup_GroupProfile>();
    } else {
        foundation::PlayUiSound(data::SoundType::OpenPopup);
        Scene::Find<GroupPageController>()->OpenGroup(item_.Id);
    }
}

Action GroupTabItem::AfterAnswer() {
    // The id is copied and the list held by Ref, because by the time the answer comes the row may
    // show another item and the list may be gone.
    return data::AfterOverlay([list = Ref(GetObject().GetComponentInParent<SocialTabList>()), id = item_.Id] {
        if (list) list->RemoveRequest(id);
        RebuildGroupsTab();
    });
}

void GroupTabItem::Accept() {
    acceptIgnoreRequest->BeginAnswer();
    GroupServer().AcceptGroupRequest(item_.Id, AfterAnswer(), ReloadAfterFailure);
}

void GroupTabItem::Ignore() {
    acceptIgnoreRequest->BeginAnswer();
    GroupServer().IgnoreGroupRequest(item_.Id, AfterAnswer(), [] {
        foundation::Toast(GroupStaticTexts::Error);
        ReloadAfterFailure();
    });
}

}  // namespace dezaz::social
