/*
 * Closes the kick and warning bubbles once an ability is chosen, then passes the choice to
 * onChosen, which the presenter sets anew for each selected player.
 */
#include "match/gamemaster/GameMasterAbilityPanelView.h"

#include "engine/reflect/Reflect.h"
#include "match/gamemaster/AbilityButtonView.h"
#include "match/gamemaster/SpeechAbilityView.h"

namespace dezaz::match {

REFLECT(GameMasterAbilityPanelView, Base(UnityView), playerVisualContainer, kick, skip, revokeVote, warning, speech,
        Operation(Choose))

void GameMasterAbilityPanelView::Choose(GameMasterAbility ability) {
    kick->CloseBubble();
    warning->CloseBubble();
    Call(onChosen, ability);
}

}  // namespace dezaz::match
