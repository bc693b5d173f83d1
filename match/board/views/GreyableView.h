#pragma once

#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class GreyEffect;
}  // namespace dezaz

namespace dezaz::match {

// Base of the parts of a seat that lose their colour, for good, when its player is out.
class GreyableView : public UnityView {
public:
    void SetGrayScale();
    void SetGrayScaleWithFastForward();

private:
    GreyEffect& Effect() const;
};

}  // namespace dezaz::match
