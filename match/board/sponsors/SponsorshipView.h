#pragma once

#include <set>
#include <string>
#include <vector>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

struct GameScreenAdData {
    std::string AdImageUrl;
    int AdImageShowTimeInSeconds = 0;
    // The ids of analytics events; empty for none.
    std::string showEventAnalytics;
    std::string showEventFirstTimeAnalytics;
};

struct GameScreenAdDTO {
    enum Mode { firstStays = 0, eachOnce = 1, endlessly = 2 };

    bool IsActive = false;
    int AdMode = firstStays;
    int StartTimeInSeconds = 0;
    int IntervalTimeInSeconds = 0;
    std::vector<GameScreenAdData> GameScreenAdsData;
};

// The sponsors' pictures on the felt.
class SponsorshipView final : public UnityView {
public:
    // Ends the rotation before it. A picture that cannot be had is left out.
    void StartShowingImages(const GameScreenAdDTO& ads);
    // They fade the picture that is up.
    void Show() { FadeTo(1); }
    void Hide() { FadeTo(0); }
    void ResetView() override;

private:
    REFLECTED(SponsorshipView)
    void Stop();
    void FadeTo(float alpha);
    Routine Rotate(GameScreenAdDTO ads);
    Routine FadeIn(Sprite picture, GameScreenAdData ad);

    Ref<Image> image;
    float splashFadeIn = 2;
    float splashFadeOut = 1;
    std::set<std::string> sentFirstTimeEvents_;
};

}  // namespace dezaz::match
