#pragma once

#include "classic/popups/AwaitedPopup.h"
#include "classic/views/CardConfigs.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

class LastMovePresenter;
struct InGameStaticConfigs;

// The leaving player's draw: first the cards to pick from, then, in a second popup, the one he got.
class Popup_LastMove final : public AwaitedPopup {
public:
    void Setup(const std::vector<LastMoveStruct>& lastMoves, const InGameStaticConfigs& art,
               Callback<LastMove> onPicked);
    void ShowCard(int exitPlayerId, const LastMoveStruct& lastMove, const InGameStaticConfigs& art, Action doneAction);

private:
    REFLECTED(Popup_LastMove)

    void SetLastMove(LastMove lastMove);

    Ref<SceneObject> cardsParent;
    Ref<SceneObject> shownCardParent;
    Ref<Label> headerText;
    std::vector<Ref<LastMovePresenter>> cards_;
    Callback<LastMove> onPicked_;
};

}  // namespace dezaz::classic
