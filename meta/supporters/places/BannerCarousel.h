#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz::meta {

// A place that shows one banner at a time. Its loops end with it, and rest while it is off screen.
class BannerCarousel : public Component {
protected:
    bool IsOnScreen() const;
    Task<> LoadNextPage(SupportBannerSection section);
    void FadeInBanner(size_t index, SupportBannerStyle style);
    void FadeOutBanner();

    std::vector<SharedBanner> banners_;
    bool noMorePages_ = false;

private:
    int currentPage_ = 0;
    Ref<SupportBannerView> shown_;
};

// The gold banners of the home page.
class MainMenuSupporterBannerPresenter final : public BannerCarousel {
    void OnStart() override { Rotate(); }
    Task<> Rotate();
};

// The gold and silver banners of a search page, with two arrows.
class MatchMakingSupporterBannerPresenter final : public BannerCarousel {
    REFLECTED(MatchMakingSupporterBannerPresenter)

    void OnStart() override { Present(); }
    Task<> Present();
    Task<> StepForward();
    void ShowBanner(size_t index);
    void GoToNextBanner();
    void GoToPreviousBanner();

    Ref<SceneObject> navigation;
    Ref<Button> nextButton, previousButton;
    // What stands in the banners' place, and where it retreats to.
    Ref<SceneObject> neighbour;
    Vec2 neighbourPosition;
    float neighbourScale = 1;

    size_t currentIndex_ = 0;
    bool isLoading_ = false;
    int secondsShown_ = 0;
};

}  // namespace dezaz::meta
