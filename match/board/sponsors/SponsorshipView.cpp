/*
 * Fades sponsors' pictures in and out on a single image. StartShowingImages halts whatever is
 * running and starts Rotate, which fetches the pictures, waits for the start time and then passes
 * them to FadeIn as the ad mode demands. FadeIn also reports that a picture was shown, and a set
 * of names that lasts until ResetView keeps first-time reports from repeating.
 */
#include "match/board/sponsors/SponsorshipView.h"

#include <algorithm>

#include "data/assets/images/ImageLoadManager.h"
#include "engine/async/Waits.h"
#include "engine/base/Log.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::match {

using meta::GameScreenAdData, meta::GameScreenAdDTO;

REFLECT(SponsorshipView, image, splashFadeIn, splashFadeOut)

void SponsorshipView::StartShowingImages(const GameScreenAdDTO& ads) {
    Stop();
    // Stop has run by now, so an inactive configuration also takes down the pictures of an earlier
    // one.
    if (!ads.IsActive) return Log::Warning("SponsorshipView - the ads is not active you can active it throguh panel");
    StartRoutine(Rotate(ads));
}

void SponsorshipView::ResetView() {
    Stop();
    sentFirstTimeEvents_.clear();
}

void SponsorshipView::Stop() {
    StopAllRoutines();
    // Stopping the routines and killing the tweens both come before the alpha is set, since a fade
    // still running would raise it again.
    Tweens::KillAll(image.Get());
    image->SetAlpha(0);
}

void SponsorshipView::FadeTo(float alpha) {
    Tweens::KillAll(image.Get());
    Tweens::Fade(*image, alpha, 0.5f);
}

Routine SponsorshipView::Rotate(GameScreenAdDTO ads) {
    std::vector<Task<Sprite>> downloads;
    for (const GameScreenAdData& ad : ads.GameScreenAdsData) {
        downloads.push_back(
            foundation::ServiceLocator::Find<data::ImageLoadManager>().TryDownloadImageFromURL(ad.AdImageUrl));
    }
    std::vector<Sprite> pictures;
    // Awaiting in list order keeps pictures[i] matched to GameScreenAdsData[i], and a failed
    // download keeps its place as an empty Sprite.
    for (const Task<Sprite>& download : downloads) pictures.push_back(co_await download);
    co_await Seconds(ads.StartTimeInSeconds);
    // An empty list ends here too, as 0 equals 0. Without this exit pictures[0] would be out of
    // range, and the endless loop would spin without reaching a wait.
    if (std::ranges::count(pictures, Sprite()) == std::ssize(pictures)) co_return;

    if (ads.AdMode == GameScreenAdDTO::firstStays && pictures[0])
        co_await FadeIn(pictures[0], ads.GameScreenAdsData[0]);
    if (ads.AdMode != GameScreenAdDTO::eachOnce && ads.AdMode != GameScreenAdDTO::endlessly) co_return;
    do {
        for (size_t index = 0; index < pictures.size(); ++index) {
            if (!pictures[index]) continue;
            co_await FadeIn(pictures[index], ads.GameScreenAdsData[index]);
            co_await Seconds(ads.GameScreenAdsData[index].AdImageShowTimeInSeconds);
            co_await Tweens::Fade(*image, 0, splashFadeOut).SetEase(Ease::OutExpo);
            co_await Seconds(ads.IntervalTimeInSeconds);
        }
    } while (ads.AdMode == GameScreenAdDTO::endlessly);
}

Routine SponsorshipView::FadeIn(Sprite picture, GameScreenAdData ad) {
    image->SetSprite(picture);
    co_await Tweens::Fade(*image, 1, splashFadeIn).SetEase(Ease::InExpo);
    if (ad.showEventAnalytics.empty()) co_return;
    using foundation::micro_events::SponsoredAdEvent;
    foundation::Events().Propagate(SponsoredAdEvent(ad.showEventAnalytics), this);
    // insert reports true just once for a name, so the second round of an endless rotation sends
    // the show event alone.
    if (!ad.showEventFirstTimeAnalytics.empty() && sentFirstTimeEvents_.insert(ad.showEventAnalytics).second) {
        foundation::Events().Propagate(SponsoredAdEvent(ad.showEventFirstTimeAnalytics), this);
    }
}

}  // namespace dezaz::match
