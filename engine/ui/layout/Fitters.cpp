/*
 * Clears given lengths so that content decides them, and marks the layout stale when the aspect
 * really changes.
 */
#include "engine/ui/layout/Fitters.h"

#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(ContentFitter, Base(Component), horizontal_, vertical_)
REFLECT(AspectFitter, Base(Component), aspect_)

void ContentFitter::OnEnabled() {
    // An own length outranks content when wishes are gathered, so it has to go.
    if (horizontal_) GetTransform().ForgetOwnLength(0);
    if (vertical_) GetTransform().ForgetOwnLength(1);
}

void AspectFitter::SetAspect(float aspect) {
    if (std::exchange(aspect_, aspect) != aspect) GetObject().MarkLayoutStale();
}

}  // namespace dezaz
