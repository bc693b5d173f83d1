/*
 * Prepares a fresh engine, root, canvas and signed-in player for each test, and offers the steps
 * that tests share. LoadProfileWith writes to the backend and then fetches through the client, so
 * values take the same way as in a real load.
 */
#include "data/user/tests/UserTest.h"

#include "engine/graphics/Canvas.h"
#include "server/request/ServerConnectionConfigurer.h"

namespace dezaz::data {

UserTest::UserTest() {
    RestartEngine();
    server::ServerConnectionConfigurer::OverrideUrl(backend.Address());
    Instantiate(Template::Find("ApplicationRoot"));
    canvas = &SceneObject::Create("canvas");
    canvas->AddComponent<Canvas>();
    id = SignInNewPlayer();
}

void UserTest::LoadProfileWith(const JsonNode& members) {
    // Members set by earlier calls stay in the backend's record, so a later load adds to them.
    for (const auto& [key, value] : members.Members()) backend.Lock()->players.Get(id).Set(key, value);
    bool loaded = false;
    Find<UserModelDataGetterRequestService>().SendUserDataGetterRequest([&] { loaded = true; }, nullptr);
    AwaitReplies();
    ASSERT_TRUE(loaded);
}

void UserTest::Update(UserAttributes attributes) {
    Find<UserModelUpdaterService>().UpdateUserAttribute(std::move(attributes));
    Settle();
}

// An update sends its second request only a frame after the first one's answer.
void UserTest::Settle() {
    for (int request = 0; request < 2; ++request) {
        AwaitReplies();
        Step(3);
    }
}

UserAttributePtr UserTest::Named(const std::string& name) const {
    return std::make_shared<UserProfileImplementation>(id, "", name);
}

UserAttributePtr UserTest::Wearing(const std::string& avatar, const std::string& frame) const {
    return std::make_shared<UserCosmeticImplementation>(
        id, UserAssets{std::make_shared<UserAvatarAssetImplementation>("", avatar),
                       std::make_shared<UserFrameAssetImplementation>("", frame)});
}

}  // namespace dezaz::data
