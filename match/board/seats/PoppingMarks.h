#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
class Sprite;
}  // namespace dezaz

namespace dezaz::match {

// Base of the marks of a seat that bounce into view and out of it.
class PoppingMarkView : public UnityView {
public:
    virtual void Hide() { Bounce(0, 0.5f); }
    void ResetView() override { Hide(); }

protected:
    void Bounce(float scale, float seconds);

    Ref<SceneObject> content;

private:
    REFLECTED(PoppingMarkView)
};

// In front of the seat, for the cards that its player may draw from.
class LastMoveCardFrontPlacementView final : public PoppingMarkView {
public:
    // Brings the place back if it was hidden.
    SceneObject& GetCardsViewPlacement();
    void Hide() override { Bounce(0, 0.2f); }
};

class PlayerLastMoveCardIconView final : public PoppingMarkView {
public:
    void Show(const Sprite& icon);

private:
    REFLECTED(PlayerLastMoveCardIconView)
    Ref<Image> iconImage;
};

class BombAttachedToPlayerView final : public PoppingMarkView {
public:
    void Show();
    void Hide() override;

private:
    REFLECTED(BombAttachedToPlayerView)
    Routine Flicker();

    Ref<Image> bombLightImage;
    Tween slowBlink_;
};

}  // namespace dezaz::match
