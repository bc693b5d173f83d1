/*
 * Assembles a player's card from the views used on a seat, filled with what Seats and the match
 * model hold at the time of the call. The picture, name and number are set once here, so a later
 * change to the player has to be written to the card through its references.
 */
#include "match/board/seats/PlayerVisualViewFactory.h"

#include "engine/reflect/Reflect.h"
#include "match/board/seats/AvatarIconView.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/SeatMarks.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"

namespace dezaz::match {

// Only parts is registered here; the other references are filled in by CreatePlayerCard after the
// container is instantiated.
REFLECT(PlayerVisualContainerView, parts)

PlayerVisualContainerView& PlayerVisualViewFactory::CreatePlayerCard(int playerLogicalId,
                                                                     SceneObject& placement) const {
    const Seats& seats = scene_.Get<Seats>();
    const PlayerVisualAttributes& player = seats.AttributesOf(playerLogicalId);
    auto& card = *Instantiate<PlayerVisualContainerView>(placement);
    card.avatar = &card.Add<AvatarIconView>();
    card.avatar->SetAvatarIcon(seats.AvatarOf(playerLogicalId));
    LoadCosmetic(scene_.Assets<AvatarFrameItemAssetContainer>(),
                 CosmeticUrl(scene_.Model(), playerLogicalId, CosmeticItemsType::AvatarFrameItem), card.avatar,
                 &AvatarIconView::SetAvatarFrame);
    card.name = &card.Add<PlayerNameView>();
    card.name->SetPlayerName(player.Name, player.ProfileTheme);
    // The game master's card leaves number unset, so code that uses it must test it first.
    if (playerLogicalId == seats.GameMaster()) {
        card.Add<PlayerGameMasterOptionView>().ShowMasterOption();
    } else {
        card.number = &card.Add<PlayerNumberView>();
        // Logical ids count from 0 and the numbers shown from 1, so player 0 is shown as 1.
        card.number->SetPlayerNumber(playerLogicalId + 1);
    }
    return card;
}

}  // namespace dezaz::match
