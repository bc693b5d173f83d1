#pragma once

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz::match {

class HandGraphic;
struct HandItemAsset;

// Base of the footer's buttons that show the player's own hand, which moves once as they appear.
class HandButtonView : public ButtonView {
public:
    void Show() override;
    void SetHand(const HandItemAsset& handItem);

private:
    REFLECTED(HandButtonView)
    Ref<HandGraphic> hand;
};

}  // namespace dezaz::match
