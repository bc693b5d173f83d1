#pragma once

#include <set>
#include <string>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "match/scene/MatchViews.h"
#include "meta/sponsors/api/GameScreenAd.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::match {

// The sponsors' pictures on the felt.
class SponsorshipView final : public UnityView {
public:
    // Ends the rotation before it. A picture that cannot be had is left out.
    void StartShowingImages(const meta::GameScreenAdDTO& ads);
    // They fade the picture that is up.
    void Show() { FadeTo(1); }
    void Hide() { FadeTo(0); }
    void ResetView() override;

private:
    REFLECTED(SponsorshipView)
    void Stop();
    void FadeTo(float alpha);
    Routine Rotate(meta::GameScreenAdDTO ads);
    Routine FadeIn(Sprite picture, meta::GameScreenAdData ad);

    Ref<Image> image;
    float splashFadeIn = 2;
    float splashFadeOut = 1;
    std::set<std::string> sentFirstTimeEvents_;
};

}  // namespace dezaz::match
