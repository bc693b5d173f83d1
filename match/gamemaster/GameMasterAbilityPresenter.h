#pragma once

#include "match/bootstrap/MatchPresenter.h"
#include "match/gamemaster/GameMasterAbilityPanelView.h"

namespace dezaz::match {

class PlayerVisualContainerView;
struct GameMasterActionPermissionGrantedResponse;

// The game master's panel. It keeps no count and no rule of its own: the server refuses what is not allowed.
class GameMasterAbilityPresenter final : public MatchPresenter {
public:
    using MatchPresenter::MatchPresenter;
    void Listen(Handlers& handlers) override;

private:
    GameMasterAbilityPanelView& Panel();
    void Grant(const GameMasterActionPermissionGrantedResponse& permission);
    void Revoke();
    void SetupGameMasterAbilityPanel(int selectedPlayer);
    void SetupSpeechReservationOption();
    bool CanSkipCurrentSpeaker(int selectedPlayer) const;
    void AskToConfirm(GameMasterAbility ability, int playerId);
    Task<> Send(GameMasterAbility ability, int playerId);

    Ref<GameMasterAbilityPanelView> panel_;
    Ref<PlayerVisualContainerView> card_;
    int playerOnCard_ = -1;
};

}  // namespace dezaz::match
