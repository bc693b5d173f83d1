#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::shop::legacy {
class AdPresenter;
}

namespace dezaz::meta {

class LuckyWheelButtonController;

// What can be had for nothing: the wheel, the two videos, and a reward for each of the game's social pages.
class Popup_SocialMediaLinks final : public foundation::BasePopup {
public:
    void Setup();
    void OnLuckyWheelPressed();

private:
    REFLECTED(Popup_SocialMediaLinks)

    Task<> AddLinks();

    Ref<LuckyWheelButtonController> luckyWheel;
    Ref<shop::legacy::AdPresenter> coinVideoAd, gemVideoAd;
    Template socialLinkPrefab;
    Ref<SceneObject> socialLinksContainer;
};

}  // namespace dezaz::meta
