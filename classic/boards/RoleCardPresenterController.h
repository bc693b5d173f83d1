#pragma once

#include "classic/model/Enums.h"
#include "data/services/widgets/BasePresenter.h"
#include "engine/templates/Template.h"

namespace dezaz::classic {

class PlayerInfoPresenterController;
class RoleCardPresenter;
struct RoleCardsConfig;

// Deals the role cards. Its own object is the place of the local player's badge.
class RoleCardPresenterController final : public data::BasePresenter {
public:
    void Setup(std::shared_ptr<const RoleCardsConfig> cards, PlayerInfoPresenterController& boards);
    // Ends also for a watcher, and for a role without a card.
    void Deal(Roles roles, Action onComplete) { StartRoutine(DealCards(std::move(roles), std::move(onComplete))); }
    // The local player's card alone, in place of the one he had.
    void JustShowRole(RoleList role);

private:
    REFLECTED(RoleCardPresenterController)

    Routine DealCards(Roles roles, Action onComplete);
    RoutineHandle DealMyCard(RoleList role);
    Vec2 PlaceInFrontOf(int playerId) const;

    Template roleCardPresenter;
    // Where the cards fly.
    Ref<SceneObject> hud;
    std::shared_ptr<const RoleCardsConfig> roleCardsConfig;
    Ref<PlayerInfoPresenterController> _playerInfoPresenterController;
    Ref<RoleCardPresenter> _currentRoleCard;
};

}  // namespace dezaz::classic
