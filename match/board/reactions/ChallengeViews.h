#pragma once

#include "match/board/views/HandButtonView.h"

namespace dezaz::match {

// The footer's button by which a listener asks for a challenge.
class ChallengeRequestView final : public HandButtonView {};

// The raised finger on the seat of a player who has asked. Only the speaker can press it.
class PlayerChallengeView final : public ButtonView {
public:
    void SetHand(const HandItemAsset& handItem);
    void SetIntractableState(bool isIntractable);
    void Show() override;
    void Hide() override;

private:
    REFLECTED(PlayerChallengeView)
    Routine Beckon();

    Ref<HandGraphic> hand;
};

}  // namespace dezaz::match
