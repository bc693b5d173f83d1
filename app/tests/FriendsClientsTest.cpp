/*
 * Lets two clients become friends and chat, then cuts one off while the other goes on writing.
 * OnlyChat sums up name, texts and unread count in one line, and a restart must bring the missed
 * messages back.
 */
#include "app/testing/PlayerSteps.h"
#include "engine/base/Strings.h"
#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/link/SocketIOManager.h"

namespace dezaz::social {

namespace {

std::string OnlyChat() {
    if (!PrivateChats() || PrivateChats()->ChatLists().size() != 1) return "none";
    const ChatCache& chat = PrivateChats()->ChatLists().front();
    std::string texts;
    // Each text brings its own space, hence "a b (0)" without one in the format.
    for (const auto& message : chat.messages) texts += message.message + " ";
    return Format("{}: {}({})", chat.name, texts, chat.UnreadCount());
}

TEST(FriendsClientsTest, TwoBecomeFriendsChatAndLoseNothingWhileOneIsAway) {
    ChildProcess standIns{"dezaz_standin", {"--port", "0", "--no-samples"}};
    const std::string backend = ReadBackendAddress(standIns);
    RemoteClient omid(backend, "Omid"), mina(backend, "Mina");
    for (RemoteClient* client : {&omid, &mina}) {
        steps::AwaitMenu(*client);
        client->Tap({"socialTab"});
    }
    steps::BecomeFriends(omid, mina);

    omid.Tap({"FriendTabItem", "btnPrivateChat"});
    steps::WriteInChat(omid, "a");
    ASSERT_TRUE(mina.ComesToSay(OnlyChat, "Omid: a (1)"));
    mina.Tap({"chatsTab", "ChatRoomItemView"});
    steps::WriteInChat(mina, "b");
    ASSERT_TRUE(omid.ComesToSay(OnlyChat, "Mina: a b (0)"));

    // With the socket closed, the next three messages cannot reach Mina as they are sent.
    mina.Do([](const std::string&) { SocialSocket().DisconnectSocket(); });
    for (const char* text : {"c", "d", "e"}) steps::WriteInChat(omid, text);
    ASSERT_TRUE(omid.ComesToSay(OnlyChat, "Mina: a b c d e (0)"));
    mina.Restart();
    // "a" was read and "b" is her own, so 3 are unread.
    EXPECT_TRUE(mina.ComesToSay(OnlyChat, "Omid: a b c d e (3)"));
}

}  // namespace

}  // namespace dezaz::social
