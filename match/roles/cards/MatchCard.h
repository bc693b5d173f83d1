#pragma once

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Label;
class ParticleSystem;
}  // namespace dezaz

namespace dezaz::match {

// The pictures carry no text.
struct CardFace {
    Sprite picture;
    std::string title;
};

// A role or last-move card. It begins face down.
class MatchCard final : public UnityView {
public:
    static constexpr float revealSeconds = 1.2f;

    void ShowFace(const CardFace& cardFace);
    // Turns over and sparkles, which takes revealSeconds.
    Tween Reveal(CardFace cardFace);
    Tween TurnFaceDown();

private:
    REFLECTED(MatchCard)

    Sequence Turn(Action onEdge);

    Ref<SceneObject> body;
    Ref<SceneObject> front;
    Ref<Image> face;
    Ref<Label> title;
    Ref<ParticleSystem> sparkles;
};

}  // namespace dezaz::match
