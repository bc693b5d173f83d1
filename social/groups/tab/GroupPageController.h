#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::social {

class InitializeChatListComponent;
class SocialTabList;

// The groups' share of the social page: keeps the tab's rows in step with the chats, and opens a chat below itself.
class GroupPageController final : public Component {
public:
    // Under the overlay: brings the chat up to date, and then shows it.
    void OpenGroup(int groupId);

private:
    REFLECTED(GroupPageController)

    void OnStart() override;
    void OnSocketIdentified();
    void CreateChatView(int groupId);
    void ReloadGroups();

    Ref<InitializeChatListComponent> initializeChatList;
    Ref<SocialTabList> groups;
    // The tab's buttons, which need the social service.
    Ref<SceneObject> downContainer;
};

}  // namespace dezaz::social
