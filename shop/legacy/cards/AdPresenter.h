#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "foundation/app/MicroEvents.h"

namespace dezaz {
class Label;
}

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::shop::legacy {

// A card that pays coins or gems for a video: the parts CoinAdCard and GemAdCard. All cards show the same count.
class AdPresenter final : public Component {
public:
    // Hides the card when the backend has no such reward.
    void Setup();

private:
    REFLECTED(AdPresenter)

    void OnCreated() override;
    void ShowAvailability();
    Task<> OnShowAdButtonClicked();
    void Press() { OnShowAdButtonClicked(); }
    void Report(foundation::micro_events::AdStatus status);

    bool paysGems = false;
    Ref<data::CountdownLabel> nextAvailableAdText;
    Ref<Label> shopVideoPackageAmount;
    Ref<SceneObject> adImage;
    int packageId_ = 0;
};

}  // namespace dezaz::shop::legacy
