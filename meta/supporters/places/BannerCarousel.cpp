/*
 * Rotates supporter banners in two places of the menu, fetching them page by page into a growing
 * list. Both presenters start from OnStart, stop early if supporters are inactive or the first
 * page is empty, and change banners by fading out the current view and creating another. The main
 * menu loops on a timer. The matchmaking place counts visible seconds and shares its steps with
 * two arrows, so its index, counter and loading flag are changed from both.
 */
#include "meta/supporters/places/BannerCarousel.h"

#include "engine/async/Waits.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "meta/supporters/model/SupportBaseData.h"

namespace dezaz::meta {

REFLECT(MainMenuSupporterBannerPresenter)
REFLECT(MatchMakingSupporterBannerPresenter, navigation, nextButton, previousButton, neighbour, neighbourPosition,
        neighbourScale, Operation(GoToNextBanner), Operation(GoToPreviousBanner))

bool BannerCarousel::IsOnScreen() const {
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    return IsActive() && screen.Contains(Screen::FromWorld(GetTransform().WorldPosition()));
}

Task<> BannerCarousel::LoadNextPage(SupportBannerSection section) {
    const BannerPage page = co_await RequestBanners(section, ++currentPage_);
    // HasNext is not consulted here: only an empty page ends the paging.
    noMorePages_ = page.Results.empty();
    banners_.insert(banners_.end(), page.Results.begin(), page.Results.end());
}

void BannerCarousel::FadeInBanner(size_t index, SupportBannerStyle style) {
    shown_ = &SupportBannerView::Create(banners_[index], style, GetObject());
    // Banners differ in height, and grow away from the place's pivot.
    const float edge = GetTransform().Pivot().y;
    shown_->GetTransform().SetAnchors({0, edge}, {1, edge});
    shown_->GetTransform().SetPivot({0.5f, edge});
    shown_->FadeIn();
}

void BannerCarousel::FadeOutBanner() {
    if (shown_) shown_->FadeOut();
    shown_ = nullptr;
}

Task<> MainMenuSupporterBannerPresenter::Rotate() {
    constexpr double secondsBetweenBanners = 1.5;
    if (!AreSupportersActive()) co_return;
    co_await LoadNextPage(SupportBannerSection::MainMenu);
    if (banners_.empty()) co_return;
    FadeInBanner(0, SupportBannerStyle::MainMenu);
    for (size_t next = 1; banners_.size() > 1; next = (next + 1) % banners_.size()) {
        co_await Seconds(SupportBaseData().MainMenuRotationDelay());
        co_await Until([this] { return IsOnScreen(); });
        // With ten banners the next page is fetched at index 8, the last but one, so the list has
        // grown before the index would wrap to 0.
        if (!noMorePages_ && next + 2 >= banners_.size()) co_await LoadNextPage(SupportBannerSection::MainMenu);
        FadeOutBanner();
        co_await Seconds(secondsBetweenBanners);
        FadeInBanner(next, SupportBannerStyle::MainMenu);
    }
}

Task<> MatchMakingSupporterBannerPresenter::Present() {
    if (!AreSupportersActive()) co_return;
    // A new menu's pages all lie on the screen until they are spread.
    co_await Seconds(1);
    co_await Until([this] { return IsOnScreen(); });
    co_await LoadNextPage(SupportBannerSection::MatchMaking);
    if (banners_.empty()) co_return;
    Tweens::Scale(*neighbour, neighbourScale, 0.3f);
    Tweens::AnchoredMove(*neighbour, neighbourPosition, 0.3f);
    navigation->SetActive(true);
    ShowBanner(0);
    while (banners_.size() > 1) {
        co_await Seconds(1);
        // Seconds off screen are not counted. With a delay of 5, the fifth visible second steps
        // on, and an arrow that changes the banner restarts the count through ShowBanner.
        if (!IsOnScreen() || ++secondsShown_ < SupportBaseData().MatchmakingRotationDelay()) continue;
        co_await StepForward();
    }
}

Task<> MatchMakingSupporterBannerPresenter::StepForward() {
    secondsShown_ = 0;
    // The timer and the next arrow can both get here while a page is loading; going on would
    // request yet another page.
    if (isLoading_) co_return;
    if (currentIndex_ + 1 == banners_.size() && !noMorePages_) {
        isLoading_ = true;
        co_await LoadNextPage(SupportBannerSection::MatchMaking);
        isLoading_ = false;
        if (noMorePages_) co_return;
    }
    // The index is read after the wait, because the previous arrow may have moved it meanwhile.
    // Once there are no more pages, the last banner wraps to the first.
    ShowBanner((currentIndex_ + 1) % banners_.size());
}

void MatchMakingSupporterBannerPresenter::ShowBanner(size_t index) {
    currentIndex_ = index;
    secondsShown_ = 0;
    FadeOutBanner();
    FadeInBanner(index, SupportBannerStyle::MatchMaking);
    previousButton->SetInteractable(index > 0);
    // At the last loaded banner the arrow stays usable as long as more pages may come.
    nextButton->SetInteractable(banners_.size() > 1 && (index + 1 < banners_.size() || !noMorePages_));
}

void MatchMakingSupporterBannerPresenter::GoToNextBanner() {
    StepForward();
}

void MatchMakingSupporterBannerPresenter::GoToPreviousBanner() {
    if (currentIndex_ > 0) ShowBanner(currentIndex_ - 1);
}

}  // namespace dezaz::meta
