/*
 * Deals a card for each role, from the highest seat down, and reports when the show is over. The
 * cards fly in overlapping routines of their own, and DealCards waits for just one of them at the
 * end. Setup has to come first, as dealing reads both the card set and the boards.
 */
#include "classic/boards/RoleCardPresenterController.h"

#include "classic/boards/PlayerInfoPresenterController.h"
#include "classic/boards/RoleCardPresenter.h"
#include "classic/views/CardConfigs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(RoleCardPresenterController, Base(Component), roleCardPresenter, hud)

void RoleCardPresenterController::Setup(std::shared_ptr<const RoleCardsConfig> cards,
                                        PlayerInfoPresenterController& boards) {
    roleCardsConfig = std::move(cards);
    _playerInfoPresenterController = &boards;
}

void RoleCardPresenterController::JustShowRole(RoleList role) {
    DealMyCard(role);
}

Routine RoleCardPresenterController::DealCards(Roles roles, Action onComplete) {
    RoutineHandle mine, last;
    for (int id = static_cast<int>(roles.size()) - 1; id >= 0; --id) {
        // The pause also precedes the game master's seat, which gets no card, so ten roles take
        // 2.5 seconds to deal.
        co_await Seconds(0.25);
        if (id == _playerInfoPresenterController->GetMyId()) {
            mine = DealMyCard(roles[id]);
        } else if (id != gameMasterSeat) {
            auto& card = *Instantiate<RoleCardPresenter>(roleCardPresenter, hud);
            card.GetObject().SetAsFirstSibling();
            last = card.StartRoutine(card.DealToOther(PlaceInFrontOf(id)));
        }
    }
    // For a watcher, or a role without a card, mine stays empty, and the last card dealt to
    // another player sets the end.
    const bool haveICard = mine.IsRunning();
    co_await (haveICard ? mine : last);
    if (haveICard) co_await Seconds(3);
    Call(onComplete);
}

RoutineHandle RoleCardPresenterController::DealMyCard(RoleList role) {
    // The old card goes even if the new role turns out to have none.
    if (_currentRoleCard) _currentRoleCard->GetObject().Destroy();
    const std::vector<RoleCard>& cards = roleCardsConfig->roles;
    const RoleCard* mine = FindIf(cards, [role](const RoleCard& card) { return card.role == role; });
    if (!mine) return {};
    _currentRoleCard = Instantiate<RoleCardPresenter>(roleCardPresenter, hud);
    // The distance from the start of the list is the index: the third card gives 2.
    return _currentRoleCard->StartRoutine(_currentRoleCard->DealToMe(
        roleCardsConfig, static_cast<int>(mine - cards.data()), PlaceInFrontOf(nobody), &GetObject()));
}

Vec2 RoleCardPresenterController::PlaceInFrontOf(int playerId) const {
    const PlayerInfoPresenter* board = _playerInfoPresenterController->GetPlayerPresenter(playerId);
    return (board ? *board->GetTransformSide().front : *hud).GetTransform().WorldPosition();
}

}  // namespace dezaz::classic
