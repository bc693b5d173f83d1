#pragma once

#include "classic/model/Enums.h"
#include "classic/popups/AwaitedPopup.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

class PlayerInfoPresenterController;

// The lottery of death: a strip of the tied players spins, and stops on the one whom the host has drawn.
class Popup_RandomExit final : public AwaitedPopup {
public:
    void Setup(const PlayerInfoPresenterController& boards, const Seats& tiedPlayers, int selectedPlayer,
               Action doneAction);

private:
    REFLECTED(Popup_RandomExit)

    void Spin(int contentCount, int selectedPlayerIndex);
    void ScrollTo(float place);

    Ref<SceneObject> window;
    Ref<Label> text;
    // As few boards as fill the window. One that leaves it on the left comes back on the right.
    std::vector<Ref<SceneObject>> strip_;
    // Which board of the endless strip is in the middle.
    float place_ = 0;
};

}  // namespace dezaz::classic
