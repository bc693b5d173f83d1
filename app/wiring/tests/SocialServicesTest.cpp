/*
 * Checks how long the private chats live: a reconnection keeps the same object, removal leaves
 * null, and the next connection brings chats back.
 */
#include "app/wiring/SocialServices.h"

#include "social/hub/chat/model/SocialManager.h"
#include "social/hub/testing/SocialTest.h"

namespace dezaz::foundation {
namespace {

using SocialServicesTest = social::SocialTest;

TEST_F(SocialServicesTest, TheChatsOutliveAReconnectionAndComeBackWithOneOnceRemoved) {
    const auto reconnect = [this] {
        social::SocialSocket().ConnectToSocket();
        Await([] { return social::SocialSocket().Connected(); });
    };
    const Ref<social::ChatManager> first = social::PrivateChats();
    reconnect();
    EXPECT_EQ(social::PrivateChats(), first.Get());

    // Without this removal the second reconnection would find the manager and create none.
    UnRegisterRequireServices();
    EXPECT_EQ(social::PrivateChats(), nullptr);
    reconnect();
    EXPECT_NE(social::PrivateChats(), nullptr);
}

}  // namespace
}  // namespace dezaz::foundation
