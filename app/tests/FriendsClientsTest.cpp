#include "app/testing/RemoteClient.h"
#include "data/store/DataFields.h"
#include "engine/base/Strings.h"
#include "engine/scene/Scene.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

namespace {

std::string SocketState() {
    return Scene::Name() == "Meta" && SocialSocket().Connected() ? "up" : "down";
}

std::string FriendCount() {
    return ToText(data::Field<data::Friends>().value.size());
}

std::string OnlyChat() {
    if (!PrivateChats() || PrivateChats()->ChatLists().size() != 1) return "none";
    const ChatCache& chat = PrivateChats()->ChatLists().front();
    std::string texts;
    for (const auto& message : chat.messages) texts += message.message + " ";
    return Format("{}: {}({})", chat.name, texts, chat.UnreadCount());
}

void WriteInChat(RemoteClient& client, const std::string& text) {
    client.Tap({"inputField"});
    client.Fill("inputField", text);
    client.Tap({"send"});
}

TEST(FriendsClientsTest, TwoBecomeFriendsChatAndLoseNothingWhileOneIsAway) {
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) {
        ASSERT_TRUE(client->ComesToSay(SocketState, "up"));
        client->Tap({"socialTab"});
    }
    omid.Tap({"addFriend", "velkorIdInput"});
    omid.Fill("velkorIdInput", mina.Ask([] { return data::Field<data::VelkorID>().value; }));
    omid.Tap({"sendRequest", "ok"});
    mina.Tap({"accept"});
    ASSERT_TRUE(omid.ComesToSay(FriendCount, "1"));

    omid.Tap({"FriendTabItem", "btnPrivateChat"});
    WriteInChat(omid, "a");
    ASSERT_TRUE(mina.ComesToSay(OnlyChat, "Omid: a (1)"));
    mina.Tap({"chatsTab", "ChatRoomItemView"});
    WriteInChat(mina, "b");
    ASSERT_TRUE(omid.ComesToSay(OnlyChat, "Mina: a b (0)"));

    mina.Do([](const std::string&) { SocialSocket().DisconnectSocket(); });
    for (const char* text : {"c", "d", "e"}) WriteInChat(omid, text);
    ASSERT_TRUE(omid.ComesToSay(OnlyChat, "Mina: a b c d e (0)"));
    mina.Restart();
    EXPECT_TRUE(mina.ComesToSay(OnlyChat, "Omid: a b c d e (3)"));
}

}  // namespace

}  // namespace dezaz::social
