/*
 * Runs the social page: its tabs, the chat opened over them and the way back out. A toggle going
 * on leads to OnSelectorBar, which switches the panels and rebuilds the friends or groups list. An
 * identified socket leads to OnSocketIdentified, which fetches the chats again. OpenChat loads
 * first and shows the view afterwards, provided the page still has the focus.
 */
#include "social/hub/page/SocialPageController.h"

#include "data/services/loading/LoadingOverlay.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Toggle.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "social/hub/chat/ChatListView.h"
#include "social/hub/chat/InitializeChatListComponent.h"
#include "social/hub/chat/PrivateChatView.h"
#include "social/hub/link/SocketIOManager.h"
#include "social/hub/menus/SetupMenuComponent.h"
#include "social/hub/popups/Popup_NewFriend.h"
#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

REFLECT(SocialPageController, Base(foundation::SinglePageController), tabs, viewPanels, chatList, initializeChatList,
        chatViewParent, menu, Operation(AddFriend))

SocialPageController* SocialPageController::Current() {
    return Scene::Find<SocialPageController>();
}

void SocialPageController::OnStart() {
    for (int index = 0; index < std::ssize(tabs); ++index) {
        tabs[index]->onValueChanged.Connect(this, [this, index](bool isOn) {
            // A toggle reports going off as well, and that must not choose a panel.
            if (isOn) OnSelectorBar(index);
        });
    }
    SocketIOManager& socket = SocialSocket();
    socket.OnIdentified.Connect(this, &SocialPageController::OnSocketIdentified);
    // The socket may have been identified before this page existed, and the signal would not come
    // again on that connection.
    if (socket.Connected()) OnSocketIdentified();
    // Players' cards on the other pages need to know the friends too.
    CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends);
}

// Whatever came while the socket was down has to be fetched.
void SocialPageController::OnSocketIdentified() {
    RepairChats();
    if (chatList->IsActive()) chatList->InitializeChatsTab();
    // The first time only sets the flag, because OnStart builds the friends tab itself. Later
    // times mean a new connection, so changes may have been missed.
    if (std::exchange(hasBeenConnected_, true)) CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends);
}

void SocialPageController::RepairChats() {
    chatList->SetFetchFailed(false);
    const auto onFailed = [this] { chatList->SetFetchFailed(true); };
    initializeChatList->Execute({.DisableLoading = Bind(this, onFailed)});
}

void SocialPageController::OnSelectorBar(int index) {
    // Notifying here would call this method again through the toggle's handler. An index out of
    // range throws at this point, before the menu or a panel has changed.
    tabs.at(index)->SetIsOnWithoutNotify(true);
    menu->DisableMenu();
    for (int panel = 0; panel < std::ssize(viewPanels); ++panel) viewPanels[panel]->SetActive(panel == index);
    if (index == FriendsTab) CreateTabComponent::Rebuild(Identifiers::CreateTab::Friends);
    if (index == GroupsTab) CreateTabComponent::Rebuild(Identifiers::CreateTab::Groups);
}

void SocialPageController::AddFriend() {
    foundation::Popups().OpenPopup<Popup_NewFriend>();
}

void SocialPageController::OpenChat(const ChatUser& opponent, Action onOpened) {
    // The copy capture also copies the opponent, whose reference may be gone when the answer
    // comes. If the player has left the page by then, nothing opens; otherwise an older chat
    // closes first.
    const Action show = Bind(this, [=, this] {
        if (!IsFocused()) return;
        CloseChats();
        Instantiate<PrivateChatView>(*chatViewParent)->Execute(opponent);
        Call(onOpened);
    });
    data::Overlay().StartShowingLoadingOverlay();
    initializeChatList->Execute({opponent.id, data::AfterOverlay(show), data::AfterOverlay()});
}

bool SocialPageController::CloseChats() {
    const auto views = GetObject().GetComponentsInChildren<CreateChatViewComponent>();
    for (CreateChatViewComponent* view : views) view->OnBack();
    return !views.empty();
}

void SocialPageController::PrepareState(Action onPrepared) {
    SetIsFocused(true);
    foundation::Events().Propagate(foundation::micro_events::VisitSocialPage(), this);
    onPrepared();
}

void SocialPageController::OnBeforeStateChange(Action onFinished) {
    // The focus goes first, so that a chat still loading is not shown after the page has been
    // left.
    SetIsFocused(false);
    menu->DisableMenu();
    CloseChats();
    onFinished();
}

void SocialPageController::OnBackButtonPressed() {
    // One press undoes one layer: the menu, then an open chat, and then the page itself.
    if (menu->IsOpen()) return menu->DisableMenu();
    if (!CloseChats()) foundation::Events().Propagate(foundation::GoToHomeEvent(), this);
}

}  // namespace dezaz::social
