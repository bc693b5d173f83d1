/*
 * Turns a card by squeezing its body to no width and widening it again, with the side swapped in
 * between. Reveal and TurnFaceDown share that turn, while ShowFace swaps the face with no
 * animation.
 */
#include "match/roles/cards/MatchCard.h"

#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

constexpr float halfTurnSeconds = 0.25f;

}  // namespace

REFLECT(MatchCard, Base(UnityView), body, front, face, title, sparkles)

void MatchCard::ShowFace(const CardFace& cardFace) {
    front->SetActive(true);
    face->SetSprite(cardFace.picture);
    title->SetText(cardFace.title);
}

Tween MatchCard::Reveal(CardFace cardFace) {
    const auto show = [this, cardFace = std::move(cardFace)] {
        ShowFace(cardFace);
        sparkles->Play();
    };
    // Pads the turn up to the promised length: 1.2 - 2 * 0.25 leaves a 0.7 second pause.
    return Turn(show).AppendInterval(revealSeconds - 2 * halfTurnSeconds);
}

Tween MatchCard::TurnFaceDown() {
    return Turn([this] { front->SetActive(false); });
}

// The callback runs at zero width, where the change of side can't be seen.
Sequence MatchCard::Turn(Action onEdge) {
    return Sequence(this)
        .Append(Tweens::ScaleX(*body, 0, halfTurnSeconds).SetEase(Ease::InSine))
        .AppendCallback(std::move(onEdge))
        .Append(Tweens::ScaleX(*body, 1, halfTurnSeconds).SetEase(Ease::OutBack));
}

}  // namespace dezaz::match
