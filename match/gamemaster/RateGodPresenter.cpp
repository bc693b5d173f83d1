/*
 * Offers players a rating of the game master and sends the score to the server. The server decides
 * whether the button is shown; a tap opens the popup and starts the button's cooldown. The
 * elimination poll opens the same popup through OpenRateGod, without touching the cooldown.
 */
#include "match/gamemaster/RateGodPresenter.h"

#include "engine/base/Bind.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Button.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

struct RateGodButtonView final : UnityView {
    // The rest goes on while the button is hidden.
    void StartCoolDown(float seconds) {
        button->SetInteractable(false);
        cooldownImage->SetActive(true);
        cooldownImage->SetFillAmount(1);
        // Linear, so the covered part equals the time left: after 20 of 80 seconds it is three
        // quarters.
        Tweens::Fill(*cooldownImage, 0, seconds)
            .SetEase(Ease::Linear)
            .OnComplete(Bind(this, &RateGodButtonView::StopCoolDown));
    }
    void StopCoolDown() {
        button->SetInteractable(true);
        cooldownImage->SetActive(false);
    }

    Ref<Button> button;
    Ref<Image> cooldownImage;
};

struct RateGodPopupView final : PopupView {
    void Rate(int score) {
        // The callback is taken out before it is called, so a second tap while the popup closes
        // sends no second score.
        Call(std::exchange(onRated, {}), static_cast<GameMasterScoreType>(score));
        ClosePopup();
    }

    Callback<GameMasterScoreType> onRated;
};

REFLECT(RateGodButtonView, Base(UnityView), button, cooldownImage)
REFLECT(RateGodPopupView, Base(PopupView), Operation(Rate))

void RateGodPresenter::Listen(Handlers& handlers) {
    handlers.Both<GameMasterScoreAvailabilityResponse>(
        [this](const GameMasterScoreAvailabilityResponse& rating) { ShowRateGodButton(rating.IsAvailable); });
}

void RateGodPresenter::ShowRateGodButton(bool isAvailable) {
    constexpr float cooldownSeconds = 80;
    auto& view = scene.Get<RateGodButtonView>();
    view.SetActive(isAvailable);
    view.button->SetListener(this, [this, &view] {
        OpenRateGod();
        // The cooldown starts on opening, whether or not a score is given.
        view.StartCoolDown(cooldownSeconds);
    });
}

void RateGodPresenter::OpenRateGod() {
    auto* popup = Instantiate<RateGodPopupView>(scene.PopupLayer());
    popup->onRated = Bind(this, [this](GameMasterScoreType score) { scene.Send(GameMasterScoreRequest{{}, score}); });
    popup->OpenPopup();
}

}  // namespace dezaz::match
