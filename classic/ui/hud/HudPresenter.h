#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/gfx/Sprite.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::classic {

class DayCounterPresenter;
class TextAnimateWriter;

// The bar at the top, and the moderator's line.
class HudPresenter final : public data::BasePresenter {
public:
    void Setup(Sprite hud, Sprite dayHud, Sprite nightHud);
    // Returns how many steps at that speed the change takes.
    int UpdateModerator(const std::string& message, float writeSpeed);
    void SetPlayersInGame(int inGame, int seated);
    void SetInpuiryTipActive(bool state) { inquiryTip->SetActive(state); }

    Ref<DayCounterPresenter> dayCounterPresenter;

private:
    REFLECTED(HudPresenter)

    Ref<Label> gameStateText;
    Ref<Label> playersInGame;
    Ref<Image> image;
    Ref<SceneObject> inquiryTip;
    Ref<TextAnimateWriter> textAnimate;
    std::string PrevMessage;
};

}  // namespace dezaz::classic
