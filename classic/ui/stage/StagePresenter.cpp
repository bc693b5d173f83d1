/*
 * Drives the two bars and the change between day and night. SetNight turns the day icon and starts
 * a fade, and the scenery is switched from inside that fade, while the screen is black. The text
 * with the day's number goes through UpdatePresenter instead, so a full change of phase takes both
 * calls.
 */
#include "classic/ui/stage/StagePresenter.h"

#include "classic/ui/hud/DayCounterPresenter.h"
#include "classic/ui/hud/FooterPresenter.h"
#include "classic/ui/hud/HudPresenter.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(StagePresenter, Base(Component), footerPresenter, hudPresenter, blackImage, Optional(nightableEffects))

void StagePresenter::Setup(const InGameStaticConfigs& mainArtAsset) {
    hudPresenter->Setup(mainArtAsset.hud, mainArtAsset.day, mainArtAsset.night);
    footerPresenter->Setup(mainArtAsset.footer, mainArtAsset.myTurnFooter, mainArtAsset.spectatorFooter);
}

int StagePresenter::UpdateModerator(const std::string& message, float writeSpeed) {
    return hudPresenter->UpdateModerator(message, writeSpeed);
}

HudPresenter& StagePresenter::GetHud() const {
    return *hudPresenter;
}

void StagePresenter::SetNight(bool night) {
    // Asking for the present phase starts no second fade. The stage begins as day, so a first
    // SetNight(false) does nothing either.
    if (!ChangingState(night)) return;
    // Has to be set before the fade, because SetElements reads it later.
    isNight = night;
    hudPresenter->dayCounterPresenter->UpdatePresenter(night);
    ResetStageElements();
}

void StagePresenter::UpdatePresenter(bool night, int dayNumber) {
    hudPresenter->dayCounterPresenter->UpdatePresenter(night, dayNumber);
}

void StagePresenter::ResetStageElements() {
    // Two fades at once would both drive blackImage. A full one is black after 0.5 seconds, holds
    // for 1 and is clear again after 3 in all.
    fade_.Kill();
    fade_ = Sequence(this)
                .Append(Tweens::Fade(*blackImage, 1, 0.5f))
                .AppendCallback([this] { SetElements(); })
                .AppendInterval(1)
                .Append(Tweens::Fade(*blackImage, 0, 1.5f));
}

void StagePresenter::SetElements() {
    for (const Ref<SkeletonGraphic>& effect : nightableEffects) effect->Play(isNight ? "Night" : "Day");
}

}  // namespace dezaz::classic
