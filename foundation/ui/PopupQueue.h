#pragma once

#include "foundation/ui/PrimitiveGameManager.h"

namespace dezaz::foundation {

// Defers callbacks, one a frame and in order, to moments when no popup is open.
class PopupQueue final : public PrimitiveGameManager {
public:
    static void Add(float delay, Action func);

private:
    void Update() override;

    float delayCounter_ = 0;
};

}  // namespace dezaz::foundation
