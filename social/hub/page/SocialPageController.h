#pragma once

#include <optional>

#include "foundation/ui/navigation/SinglePageController.h"
#include "social/hub/link/SocialRecords.h"

namespace dezaz {
class Toggle;
}

namespace dezaz::social {

class ChatListView;
class InitializeChatListComponent;
class SetupMenuComponent;

// The main menu's page of friends, chats, groups and the friends' ranking.
class SocialPageController final : public foundation::SinglePageController {
public:
    enum Tab { FriendsTab, ChatsTab, GroupsTab, LeaderboardTab };

    // Null outside the main menu.
    static SocialPageController* Current();

    void OnSelectorBar(int index);
    // Under the overlay: brings the chat up to date, and then shows it.
    void OpenChat(const ChatUser& opponent, Action onOpened = {});

    // Brings the list of chats in line with the server.
    void RepairChats();
    // False when none was open.
    bool CloseChats();

    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;

    // As of the last build of the friends tab.
    std::optional<SocialUsers> Friends;

private:
    REFLECTED(SocialPageController)

    void OnStart() override;
    void OnSocketIdentified();
    void AddFriend();

    std::vector<Ref<Toggle>> tabs;
    std::vector<Ref<SceneObject>> viewPanels;
    Ref<ChatListView> chatList;
    Ref<InitializeChatListComponent> initializeChatList;
    Ref<SceneObject> chatViewParent;
    Ref<SetupMenuComponent> menu;
    bool hasBeenConnected_ = false;
};

}  // namespace dezaz::social
