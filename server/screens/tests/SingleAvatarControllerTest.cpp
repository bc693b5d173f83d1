#include "server/screens/SingleAvatarController.h"

#include "engine/templates/Instantiate.h"
#include "engine/testing/EngineTest.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::server {
namespace {

using SingleAvatarControllerTest = EngineTest;

TEST_F(SingleAvatarControllerTest, ALockedAvatarOfAListReportsItsClickWithItsRow) {
    auto& avatar = *Instantiate<SingleAvatarController>(Template::Find("SingleAvatarController"));
    SceneObject& row = SceneObject::Create("row");
    std::vector<std::pair<std::string, Object*>> clicks;
    const auto note = [&](const std::string& id, Object* item) { clicks.emplace_back(id, item); };
    avatar.Setup("7", Sprite(), /*selectable=*/false, note, &row);

    avatar.GetObject().GetComponent<Button>()->Click();

    EXPECT_FALSE(avatar.IsSelectable());
    EXPECT_EQ(clicks, (decltype(clicks){{"7", &row}}));
}

}  // namespace
}  // namespace dezaz::server
