#pragma once

#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class InGameBubbleOptionPopupView;

// What a tap on another player's seat does when nobody is being chosen: it goes to the armed button of the action
// panel, or else opens the seat's menu. His name takes such taps always, his picture during the speeches.
class SeatMenuPresenter final : public MatchPresenter {
public:
    explicit SeatMenuPresenter(MatchScene& matchScene);

    void TakeAvatarTaps();
    void ShowBubbleOption(int playerLogicalId);

private:
    void CreateContextMenus();
    bool OfferToArmedButton(int playerLogicalId);

    Ref<InGameBubbleOptionPopupView> lastBubble_;
};

}  // namespace dezaz::match
