/*
 * Runs the leaderboard tab that lists recent banners and loads further pages on demand. Initialize
 * creates the tab once and presents it; each presentation starts the list anew from page 1, and
 * LoadMore continues it. LoadPage is the one place that fills models_, and the list view draws its
 * rows from there by index.
 */
#include "meta/supporters/places/SupportersPageController.h"

#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "engine/ui/widgets/RecyclingListView.h"
#include "meta/leaderboards/BoardTab.h"
#include "meta/supporters/banner/BannerPopups.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz::meta {

REFLECT(SupportersPageController, supporterTabParent, page, loadingIndicator, titleText, state, banners,
        Operation(Present), Operation(LoadMore), Operation(OnInfoButtonClicked))

void SupportersPageController::Initialize(Action onShown) {
    onShown_ = std::move(onShown);
    if (!tab_) {
        supporterTabParent->SetActive(true);
        tab_ = Instantiate<SupporterTabUnityView>(supporterTabParent);
        tab_->SetOnTabAction(Bind(this, &SupportersPageController::Present));
    }
    tab_->SetAsFirstSibling();
    const int days = static_cast<int>(SupportBaseData().GetSupportMaxDuration().TotalDays());
    titleText->SetText(ToPersianDigits(Format("حامی های {} روز گذشته", days)));
    Present();
}

void SupportersPageController::Hide() {
    if (tab_) tab_->DisableTab();
    page->SetActive(false);
}

void SupportersPageController::Present() {
    Call(onShown_);
    tab_->EnableTab();
    page->SetActive(true);
    Reload();
}

void SupportersPageController::Reload() {
    // A new number makes the replies still under way stale: one asked for in opening 3 is dropped
    // by LoadPage once opening 4 has begun.
    ++opening_;
    latestLoadPage_ = 0;
    models_.clear();
    banners->Show<SupportBannerView>(
        0, [this](SupportBannerView& row, int index) { row.Show(models_.at(index), SupportBannerStyle::SupportTab); });
    state->ShowLoading();
    LoadPage();
}

void SupportersPageController::LoadMore() {
    if (canLoadMore_) LoadPage();
}

Task<> SupportersPageController::LoadPage() {
    const int opening = opening_;
    // Closed until the reply is in, so that reaching the end again cannot request the same page
    // twice.
    canLoadMore_ = false;
    loadingIndicator->SetActive(!models_.empty());
    const BannerPage loaded = co_await RequestBanners(SupportBannerSection::SupportTab, latestLoadPage_ + 1);
    // Leaves before touching canLoadMore_ or the indicator, which by now belong to the newer load.
    if (opening != opening_) co_return;
    loadingIndicator->SetActive(false);
    if (loaded.hasFailed) {
        // A later page is asked for again when the player comes back to the end.
        canLoadMore_ = !models_.empty();
        if (models_.empty()) state->ShowFailed();
        co_return;
    }
    // Counted only after success, so a failed page 3 is requested as page 3 again.
    ++latestLoadPage_;
    canLoadMore_ = loaded.HasNext;
    // The models must be in place before SetCount, since the rows read models_.at(index).
    models_.insert(models_.end(), loaded.Results.begin(), loaded.Results.end());
    state->ShowLoaded(models_.size());
    banners->SetCount(models_.size());
}

void SupportersPageController::OnInfoButtonClicked() {
    SupportInfoPopup::Present();
}

}  // namespace dezaz::meta
