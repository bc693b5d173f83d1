#pragma once

#include "data/services/widgets/BasePresenter.h"
#include "engine/reflect/Reflected.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::classic {

class FooterPresenter;
class HudPresenter;
struct InGameStaticConfigs;

// What frames the table: the two bars, and scenery that changes between day and night behind a fade to black.
class StagePresenter final : public data::BasePresenter {
public:
    void Setup(const InGameStaticConfigs& mainArtAsset);
    // Returns how many steps at that speed the change takes.
    int UpdateModerator(const std::string& message, float writeSpeed);
    HudPresenter& GetHud() const;

    void SetNight(bool night);
    bool ChangingState(bool night) const { return night != isNight; }
    void UpdatePresenter(bool night, int dayNumber);

    Ref<FooterPresenter> footerPresenter;
    Ref<HudPresenter> hudPresenter;

private:
    REFLECTED(StagePresenter)

    void ResetStageElements();
    void SetElements();

    Ref<Image> blackImage;
    // Each has the animations "Day" and "Night".
    std::vector<Ref<SkeletonGraphic>> nightableEffects;
    bool isNight = false;
    Tween fade_;
};

}  // namespace dezaz::classic
