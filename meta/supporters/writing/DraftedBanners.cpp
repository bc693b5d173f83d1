/*
 * Shows the home page icon that counts the unused banners and the popup that lists them. A page
 * change to home or an UpdateDraftedSupportsIconView event refreshes the count from a new request.
 * Tapping the icon requests the banners again and opens the popup, whose rows hand their banner to
 * SubmitSupporterPanel.
 */
#include "meta/supporters/writing/DraftedBanners.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/Badge.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/navigation/PageEvents.h"
#include "meta/supporters/AdvanceSupporterServices.h"
#include "meta/supporters/UnusedBanners.h"
#include "meta/supporters/banner/SupportBannerView.h"
#include "meta/supporters/server/SupporterRequests.h"
#include "meta/supporters/writing/SubmitSupporterPanel.h"
#include "meta/supporters/writing/SupportBannerDrafts.h"

namespace dezaz::meta {

REFLECT(DraftedSupportBannersPopup, Base(foundation::BasePopup), content, rowTemplate)
REFLECT(DraftedSupportsIconInitializer, draftIconTemplate, leftSideIconsParent)

void DraftedSupportBannersPopup::Setup(const std::vector<SharedBanner>& unused) {
    for (const SharedBanner& bare : unused) {
        // A stored draft replaces the bare record, so the row and the panel both start from what
        // the player had written.
        const SharedBanner draft = RetrieveSupportBannerFromCache(bare->id), banner = draft ? draft : bare;
        const SceneObject& row = *Instantiate(rowTemplate, content);
        SupportBannerView::Create(banner, SupportBannerStyle::SupportTab, *row.Find("bannerPlace"));
        row.Find("completeButton")->GetComponent<Button>()->SetListener(this, [this, banner] {
            SubmitSupporterPanel::Present(banner, SubmitSupporterPanel::Origin::Draft);
            Close();
        });
    }
}

void DraftedSupportsIconInitializer::OnEvent(const foundation::GameEvent& event, Object*) {
    const auto* change = event.As<foundation::PageChangedEvent>();
    if (event.Is<UpdateDraftedSupportsIconView>() || (change && change->page == foundation::GamePages::HOME))
        UpdateIcon();
}

Task<> DraftedSupportsIconInitializer::UpdateIcon() {
    if (!AreSupportersActive()) co_return;
    // Each call takes a number, so only the newest may touch the icon: if call 1 is answered after
    // call 2 has begun, it finds 2 here and stops.
    const int update = ++latestUpdate_;
    const std::vector<SharedBanner> unused = co_await RequestUnusedBanners();
    if (update != latestUpdate_ || (!icon_ && unused.empty())) co_return;
    if (!icon_) {
        icon_ = Instantiate(draftIconTemplate, leftSideIconsParent);
        icon_->GetComponent<Button>()->SetListener(this, [this] { PresentDraftedSupportBanners(); });
    }
    // An existing icon is hidden at zero, not destroyed. Its badge is then inactive too, hence the
    // lookup that includes inactive objects.
    icon_->SetActive(!unused.empty());
    icon_->GetComponentInChildren<Badge>(Inactive::Include)->SetCount(static_cast<int>(unused.size()));
}

Task<> DraftedSupportsIconInitializer::PresentDraftedSupportBanners() {
    // A second tap during the request is ignored; otherwise two popups could open.
    if (std::exchange(isOpening_, true)) co_return;
    const std::vector<SharedBanner> unused = co_await RequestUnusedBanners();
    isOpening_ = false;
    if (unused.empty()) co_return;
    if (auto* popup = foundation::Popups().OpenPopup<DraftedSupportBannersPopup>()) popup->Setup(unused);
}

}  // namespace dezaz::meta
