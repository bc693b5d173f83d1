/*
 * Animates a leaving player's cards on the others' screens. ThrowCardsFrontPlayer creates the
 * cards above the table and starts Throw, which drops them one by one and sets canShowLastMove
 * once they have lain there a while. That flag hands the cards over: ShowSelected waits for it,
 * CheckLastMoveCardsRemainsOnTable gives up without it, and whichever takes the cards clears both
 * flag and list. From then on each card is either revealed or made to vanish.
 */
#include "classic/lastmove/LastMoveCardPresenterController.h"

#include <utility>

#include "classic/lastmove/LastMovePresenter.h"
#include "engine/async/Waits.h"
#include "engine/base/Random.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"

namespace dezaz::classic {

namespace {

constexpr float flightSeconds = 0.7f;

void Vanish(LastMovePresenter& card) {
    Tweens::Scale(card.GetObject(), 0, 0.5f);
    // The same half second as the tween, so the card goes when it has shrunk to nothing.
    card.GetObject().Destroy(0.5f);
}

}  // namespace

REFLECT(LastMoveCardPresenterController, Base(Component))

void LastMoveCardPresenterController::ThrowCardsFrontPlayer(const std::vector<LastMoveStruct>& cards, Vec2 worldSpot,
                                                            const InGameStaticConfigs& art) {
    // The old throw has to stop first, or it would set canShowLastMove while the new cards are
    // still falling.
    throwing_.Stop();
    for (const auto& leftOver : std::exchange(currentLastMoveCards, {})) Vanish(*leftOver);
    canShowLastMove = false;

    // The cards are placed and moved in local coordinates, so the world position is converted once
    // here.
    const Vec2 spot = GetTransform().WorldToLocal().Apply(worldSpot);
    for (const LastMoveStruct& card : cards) {
        auto& view = *Instantiate<LastMovePresenter>(this);
        view.Setup(card, art);
        // Starts straight above the landing spot, so that the fall is nearly vertical.
        view.GetTransform().SetLocalPosition({spot.x, 1500});
        view.figure->GetTransform().SetScale(0.2f);
        view.figure->GetTransform().SetRotation(Random::Range(0.f, 360.f));
        currentLastMoveCards.push_back(&view);
    }
    throwing_ = StartRoutine(Throw(spot));
}

Routine LastMoveCardPresenterController::Throw(Vec2 spot) {
    // Iterates over a copy, because the member list may change while the routine is suspended.
    for (const auto& card : std::vector(currentLastMoveCards)) {
        co_await Seconds(0.17);
        const Vec2 scatter{Random::Range(-15.f, 15.f), Random::Range(-20.f, 20.f)};
        Tweens::LocalMove(card->GetObject(), spot + scatter, flightSeconds).SetEase(Ease::InOutQuint);
    }
    // Time for the last card to land, plus three seconds on the table. With three cards the flag
    // is set after about 3 * 0.17 + 0.7 + 3 = 4.21 seconds.
    co_await Seconds(flightSeconds + 3);
    canShowLastMove = true;
}

void LastMoveCardPresenterController::ShowSelectedLastMoveCardToOthers(LastMove lastMove, Action doneAction) {
    StartRoutine(ShowSelected(lastMove, std::move(doneAction)));
}

Routine LastMoveCardPresenterController::ShowSelected(LastMove lastMove, Action doneAction) {
    // The empty list is let through as well; with no cards there is nothing to wait for, and
    // doneAction must still be called.
    co_await Until([this] { return canShowLastMove || currentLastMoveCards.empty(); });
    canShowLastMove = false;
    const auto cards = std::exchange(currentLastMoveCards, {});
    bool isShown = false;
    for (const auto& card : cards) {
        // Only the first matching card is revealed. If two cards of the same kind lie on the
        // table, the second vanishes with the rest, and doneAction is not called twice.
        const bool isChosen = !isShown && card->GetLastMove() == lastMove;
        if (isChosen) Reveal(*card, 12, 9, doneAction);
        isShown |= isChosen;
        co_await Seconds(0.1);
        if (!isChosen) Vanish(*card);
    }
    if (!isShown) Call(doneAction);
}

void LastMoveCardPresenterController::CheckLastMoveCardsRemainsOnTable(LastMove lastMove) {
    // Does nothing while the cards are still falling or after ShowSelected has taken them.
    if (!std::exchange(canShowLastMove, false)) return;
    for (const auto& card : std::exchange(currentLastMoveCards, {})) {
        card->GetLastMove() == lastMove ? Reveal(*card, 9, 3, {}) : Vanish(*card);
    }
}

// Brings the card to the middle, turns it, holds it and shrinks it away. For the picked card that
// takes 0.7 + 9 + 0.3 = 10 seconds. The scale multiplies the figure's own 0.2 from the throw, so
// 12 ends at 2.4.
void LastMoveCardPresenterController::Reveal(LastMovePresenter& card, float scale, float seconds, Action doneAction) {
    SceneObject& object = card.GetObject();
    // Drawn last among its siblings, so the growing card covers the others.
    object.SetAsLastSibling();
    Sequence(&card)
        .Append(Tweens::Scale(object, scale, flightSeconds))
        .Join(Tweens::LocalMove(object, {}, flightSeconds))
        .Join(Tweens::Rotate(*card.figure, 0, flightSeconds))
        .AppendCallback([&card] { card.ShowCard(); })
        .AppendInterval(seconds)
        .Append(Tweens::Scale(object, 0, 0.3f))
        .OnComplete([this, &object, doneAction] {
            object.Destroy();
            // Before the next command, which may offer players of its own.
            Call(resetAvailablePlayers);
            Call(doneAction);
        });
}

}  // namespace dezaz::classic
