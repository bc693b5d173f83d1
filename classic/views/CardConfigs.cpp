/*
 * Reads the card sets from data and looks cards up by move, by set number or by role. A missing
 * move or set is an error, while a missing role is an ordinary answer, -1.
 */
#include "classic/views/CardConfigs.h"

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/graphics/GraphicsCodecs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(LastMoveStruct, Required(lastMove), title, description, sprite, icon)
REFLECT(LastMoveConfig, lastMoveStruct, backSprite)
REFLECT(RoleCard, Required(role), frontImage, description)
REFLECT(RoleCardsConfig, backImage, roles)
REFLECT(RoleCardsConfigs, configs)

const LastMoveStruct& LastMoveConfig::GetLastMoveDetail(LastMove move) const {
    const auto* card = FindIf(lastMoveStruct, [move](const LastMoveStruct& other) { return other.lastMove == move; });
    Expect(card, "There is no card for {}", EnumName(move));
    // The reference points into lastMoveStruct and lasts until that list changes.
    return *card;
}

const RoleCardsConfig& RoleCardsConfigs::GetConfig(int configId) const {
    // With two sets, 0 and 1 pass, while -1 and 2 fail.
    Expect(configId >= 0 && configId < std::ssize(configs), "There is no set of role cards {}", configId);
    return configs[configId];
}

int RoleCardsConfigs::GetRoleIndex(RoleList role, int configId) const {
    const std::vector<RoleCard>& cards = GetConfig(configId).roles;
    const RoleCard* card = FindIf(cards, [role](const RoleCard& other) { return other.role == role; });
    // The distance from the first card is the index, so the third card gives 2. This needs cards
    // to be a reference: the pointer must lie in the same array.
    return card ? static_cast<int>(card - cards.data()) : -1;
}

}  // namespace dezaz::classic
