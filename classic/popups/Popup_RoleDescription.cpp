/*
 * Shows one role card at a time and wraps the index at both ends, so paging never runs off the
 * list.
 */
#include "classic/popups/Popup_RoleDescription.h"

#include "classic/ui/PresenterUtilities.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(Popup_RoleDescription, Base(foundation::BasePopup), As(Avatar, "avatar"), roleName,
        As(Description, "description"), Operation(LeftSlide), Operation(RightSlide))

void Popup_RoleDescription::Setup(std::vector<RoleCard> cards, int myRoleIndex) {
    roleCards = std::move(cards);
    SetupShowRole(myRoleIndex);
    SetMaxScale();
}

void Popup_RoleDescription::SetupShowRole(int index) {
    if (roleCards.empty()) return;
    const auto count = static_cast<int>(roleCards.size());
    // Adding count first keeps one step before the first card in range: of 5 cards, -1 becomes 4,
    // and 5 becomes 0. A plain modulo would leave -1 negative.
    roleIndex = (index + count) % count;
    const RoleCard& card = roleCards[roleIndex];
    Avatar->SetSprite(Sprite(card.frontImage));
    roleName->SetText(PresenterUtility::TranslateRoleToPersian(card.role));
    Description->SetText(card.description);
}

}  // namespace dezaz::classic
