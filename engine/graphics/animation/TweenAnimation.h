#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/WidgetEvent.h"
#include "engine/tween/Tween.h"

namespace dezaz {

// Move is an offset from where the object rests; in a layout group, move a child. Fade acts on the object's
// CanvasGroup, or else on its graphic.
enum class TweenProperty { Scale, Move, Rotate, Fade };
REFLECT_ENUM(TweenProperty, Scale, Move, Rotate, Fade)

// One tween of its object, written in the template. Of `from` and `to`, one that is left out is the value that the
// object has when the component wakes or is first played.
//
//   <Card with="TweenAnimation" property="Scale" from="0" duration="0.25" ease="OutBack"/>
//   <Image with="TweenAnimation" property="Rotate" to="4" loops="-1" loopType="Yoyo" autoPlay="false"/>
class TweenAnimation : public Component {
public:
    float Delay() const { return delay_; }
    // Also counts for an animation that has just begun by itself, as that of a card made a line earlier.
    void SetDelay(float seconds);

    // Goes on from where it was paused.
    void Play() { Prepared().Play(); }
    // From the start value, and with the delay.
    void Restart();
    void Pause() { tween_.Pause(); }
    // Back to the start value, paused.
    void Rewind() { tween_.Rewind(); }
    bool IsPlaying() const { return tween_.IsPlaying(); }

    WidgetEvent<> onComplete;

private:
    REFLECTED(TweenAnimation)

    void OnCreated() override;
    const Tween& Prepared();
    Vec2 Value() const;
    void Show(Vec2 value);

    TweenProperty property_ = TweenProperty::Scale;
    std::optional<Vec2> from_;
    std::optional<Vec2> to_;
    float duration_ = 0.3f;
    float delay_ = 0;
    Ease ease_ = Ease::OutQuad;
    int loops_ = 1;
    LoopType loopType_ = LoopType::Restart;
    bool realTime_ = false;
    bool autoPlay_ = true;

    Tween tween_;
    Vec2 offset_;
};

}  // namespace dezaz
