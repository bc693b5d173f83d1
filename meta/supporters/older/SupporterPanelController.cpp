/*
 * Creates the supporters tab with its content and fills it with rows from the SupporterManager.
 * Setup builds both after a short wait and then loads; the tab's action and the content's refresh
 * run the same GetSupporterData later. The player's own package takes a separate path, from
 * OfferOwnPackage to the popup.
 */
#include "meta/supporters/older/SupporterPanelController.h"

#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "meta/leaderboards/BoardTab.h"
#include "meta/leaderboards/LeaderboardRows.h"
#include "meta/leaderboards/LeaderboardTabsManager.h"
#include "meta/supporters/older/SupporterManager.h"
#include "meta/supporters/older/SupporterPopups.h"
#include "meta/supporters/older/SupporterTabContentController.h"

namespace dezaz::meta {

REFLECT(SupporterPanelController, supporterTabPrefab, supporterTabContent, supporterTabParent,
        Optional(leaderboardTabsManager), Operation(Setup), Operation(OfferOwnPackage))

void SupporterPanelController::Setup() {
    RunAfter(0.5f, [this] {
        // GetSupporterData works on the tab and content made here, so the order matters.
        CreateTabAndContent();
        GetSupporterData();
    });
}

void SupporterPanelController::CreateTabAndContent() {
    // A second Setup replaces the earlier pair instead of adding another beside it.
    if (supporterTab_) supporterTab_->GetObject().Destroy();
    if (supporterContent_) supporterContent_->GetObject().Destroy();
    const Action refresh = Bind(this, &SupporterPanelController::GetSupporterData);
    supporterTab_ = Instantiate<BoardTab>(supporterTabPrefab, supporterTabParent);
    supporterTab_->SetOnTabAction(refresh);
    supporterContent_ = Instantiate<SupporterTabContentController>(supporterTabContent, GetObject());
    supporterContent_->Setup(refresh);
}

void SupporterPanelController::GetSupporterData() {
    SupporterTabEnableUI();
    const auto show = [this] {
        // The manager has stored the reply by the time this runs, so the getter gives the new
        // rows.
        supporterContent_->InstantiateSupporterRows(Supporters().GetSupportersShownRowData().supporterRowDatas);
    };
    const auto fail = [this] {
        supporterContent_->ShowFailure();
        ReportBoardFailure();
    };
    Supporters().GetSupportersRowDataFromServer(Bind(this, show), Bind(this, fail));
    // Not part of the callbacks, so the boards' tabs are disabled even if the request fails.
    if (leaderboardTabsManager) leaderboardTabsManager->LeaderboardTypeTabDisableAllUI();
}

void SupporterPanelController::SupporterTabEnableUI() {
    supporterTab_->EnableTab();
    supporterContent_->SetActive(true);
}

void SupporterPanelController::OfferOwnPackage() {
    const auto offer = [] {
        const SupporterRowData& own = Supporters().GetSelfSupporterShownRowData().thisPlayerSupporterSingleRowData;
        // Without an unused package the row keeps its default of used, so no popup opens.
        if (own.isUsed) return;
        if (auto* popup = foundation::Popups().OpenPopup<Popup_SupporterPanel>()) popup->Setup(own.packageId);
    };
    Supporters().GetSelfSupporterPackageFromServer(Bind(this, offer), ReportBoardFailure);
}

}  // namespace dezaz::meta
