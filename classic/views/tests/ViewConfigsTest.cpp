/*
 * Checks the lookups of the card and dialogue configurations: what they find, which of two entries
 * counts and how a miss is told. The first test loads its configurations by path, the second
 * builds one in place.
 */
#include "classic/views/CardConfigs.h"
#include "classic/views/DialogueConfigs.h"
#include "engine/templates/Resources.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::classic::view_configs_test {
namespace {

using ViewConfigsTest = EngineTest;

TEST_F(ViewConfigsTest, ACardIsFoundByItsRoleOrMove) {
    const auto cards = Resources::Load<RoleCardsConfigs>("Classic/RoleCardsConfigs");
    EXPECT_EQ(cards->GetConfig(0).roles.at(cards->GetRoleIndex(RoleList::Doctor, 0)).role, RoleList::Doctor);
    // There are two kinds of miss: Joker is answered with -1, whereas Doctor, found with 0 as the
    // second argument, throws with 1.
    EXPECT_EQ(cards->GetRoleIndex(RoleList::Joker, 0), -1);
    EXPECT_THROW(cards->GetRoleIndex(RoleList::Doctor, 1), Error);
    EXPECT_THROW(Resources::Load<LastMoveConfig>("Classic/LastMoveConfig")->GetLastMoveDetail(LastMove::Default),
                 Error);
}

TEST_F(ViewConfigsTest, OfTwoDialoguesForOneStateTheFirstCountsButForTheGunnerTheLast) {
    constexpr NightActionState state = NightActionState::Gunner;
    // Both lists hold the same pair in the same order, so different answers can only come from the
    // lookups.
    const NightActionOptionConfig config = {
        {{.state = state, .firstMessage = "first"}, {.state = state, .firstMessage = "last"}},
        {{.state = state, .firstMessage = "first"}, {.state = state, .firstMessage = "last"}}};
    EXPECT_EQ(config.GetStateOptions(state)->firstMessage, "first");
    EXPECT_EQ(config.GetGunnerStateOptions(state)->firstMessage, "last");
    EXPECT_FALSE(config.GetGunnerStateOptions(NightActionState::Doctor));
}

}  // namespace
}  // namespace dezaz::classic::view_configs_test
