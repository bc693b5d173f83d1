/*
 * Fetches season pictures by address through the shared image manager, either to put one on an
 * image or to have several ready before a page opens. Both ways skip empty addresses and go
 * through the same download call.
 */
#include "meta/seasonpass/items/SeasonArt.h"

#include "data/assets/images/ImageLoadManager.h"
#include "data/services/loading/LoadingOverlay.h"
#include "data/services/widgets/CountdownLabel.h"
#include "engine/graphics/Image.h"
#include "foundation/locator/ServiceLocator.h"
#include "shop/offers/OfferPurchase.h"

namespace dezaz::meta::season {
namespace {

Task<Sprite> DownloadSeasonPicture(const std::string& url) {
    return foundation::ServiceLocator::Find<data::ImageLoadManager>().TryDownloadImageFromURL(url);
}

}  // namespace

// Both parameters are taken by value, because the coroutine goes on after the caller's own have
// gone.
Task<> ShowSeasonPicture(Ref<Image> image, std::string url) {
    if (url.empty()) co_return;
    const Sprite picture = co_await DownloadSeasonPicture(url);
    // The image is tested after the wait, as it may have been destroyed meanwhile.
    if (image && picture) image->SetSprite(picture);
}

Task<> LoadSeasonPictures(std::vector<std::string> urls) {
    // Lives until the last download has been awaited.
    const data::OverlayScope overlay;
    // All are requested before the first is awaited, so that none has to wait for the one before
    // it.
    std::vector<Task<Sprite>> downloads;
    for (const std::string& url : urls) {
        if (!url.empty()) downloads.push_back(DownloadSeasonPicture(url));
    }
    for (const Task<Sprite>& download : downloads) co_await download;
}

void CountToSeasonEnd(data::CountdownLabel& label, DateTime finish) {
    label.formatter = [](std::int64_t seconds) { return shop::offers::DaysHoursMinutesText(seconds, 2); };
    label.CountTo(finish);
}

}  // namespace dezaz::meta::season
