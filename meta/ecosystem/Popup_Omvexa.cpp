/*
 * Shows a loaded session as a popup: the player's id to copy, a row per game, and the pending
 * rewards summed by game. Setup stores the session and builds everything from it; the other
 * methods read that same session. Collecting claims all rewards at once, refreshes the wallet, and
 * redraws the summary from the emptied pending list.
 */
#include "meta/ecosystem/Popup_Omvexa.h"

#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "engine/device/Device.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tweens.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/ui/UiSound.h"
#include "foundation/ui/toast/ToastController.h"
#include "meta/ecosystem/OmvexaGameRowPresenter.h"
#include "meta/ecosystem/OmvexaPrizeEntryView.h"
#include "meta/ecosystem/OmvexaSession.h"
#include "meta/ecosystem/OmvexaTooltip.h"
#include "meta/ecosystem/RewardSums.h"

namespace dezaz::meta::ecosystem {

namespace {

// Outside the popup, so that the wallet learns of the rewards even if the popup is gone by then.
Task<bool> ClaimIntoWallet(std::shared_ptr<OmvexRepository> repository, Action onWalletRead) {
    if (!co_await repository->ClaimAll()) {
        // Perhaps only the reply was lost.
        const auto left = co_await repository->GetPendingRewards();
        // An empty list after a failed claim means that the rewards were paid after all, so it
        // counts as success. If the list cannot be read or still holds something, the claim counts
        // as failed.
        if (!left || !left->empty()) co_return false;
    }
    foundation::Events().Propagate(foundation::micro_events::OmvexClaimRewardEvent(), nullptr);
    // One action fills both callback slots; OnCollect passes one that dismisses the popup.
    data::RefreshWalletAndAnnounce(onWalletRead, onWalletRead);
    co_return true;
}

}  // namespace

REFLECT(Popup_Omvexa, Base(foundation::BasePopup), titleText, introText, selfIdLabelText, selfIdValueText, footerText,
        prizeSummaryRoot, prizeEntriesContainer, rowsContainer, noGames, copyButton, popupTooltip, copiedFeedback,
        gameRowTemplate, prizeEntryTemplate, Operation(OnCollect), Operation(OnCopy))

void Popup_Omvexa::Setup(std::shared_ptr<OmvexaSession> session) {
    // Stored first, because the rows and ShowPendingRewards take it from here. Call Setup once per
    // popup: rows are added without clearing rowsContainer.
    session_ = std::move(session);
    const OmvexaConfig& config = session_->config;
    titleText->SetText(config.popupTitle);
    selfIdLabelText->SetText(config.selfIdLabel);
    selfIdValueText->SetText(session_->ecosystem.SelfId);
    introText->SetText(config.intro);
    footerText->SetText(config.footer);
    popupTooltip->Configure(config.tooltipText, config.tooltipDurationSeconds);
    for (Game& game : session_->ecosystem.Games)
        Instantiate<OmvexaGameRowPresenter>(gameRowTemplate, rowsContainer)->Initialize(session_, game);
    noGames->SetActive(session_->ecosystem.Games.empty());
    ShowPendingRewards();
}

void Popup_Omvexa::ShowPendingRewards() {
    // The summary and the intro take turns: exactly one of them is active.
    prizeSummaryRoot->SetActive(!session_->pending.empty());
    introText->SetActive(session_->pending.empty());
    // Old entries go first, since this runs again after a claim.
    prizeEntriesContainer->DestroyChildren();
    for (const Prize& prize : SumPrizes(session_->pending))
        Instantiate<OmvexaPrizeEntryView>(prizeEntryTemplate, prizeEntriesContainer)->Show(prize, session_->config);
}

Task<> Popup_Omvexa::OnCollect() {
    if (std::exchange(isCollecting_, true)) co_return;
    CanvasGroup& input = GetObject().EnsureComponent<CanvasGroup>();
    // Blocks the popup's controls during the claim; Back has its own check of isCollecting_.
    input.SetInteractable(false);
    // Handed on to the wallet refresh, so the popup closes on that callback and not as soon as the
    // claim succeeds.
    const Action close = Bind(this, [this] { Dismiss(); });
    const bool isClaimed = co_await ClaimIntoWallet(session_->repository, close);
    // Input and flag are restored before the result is checked, so that a failed claim can be
    // repeated.
    input.SetInteractable(true);
    isCollecting_ = false;
    if (!isClaimed) co_return foundation::Toast(session_->config.serverError);
    foundation::PlayUiSound(data::SoundType::OnLoadClaimReward);
    // Emptying the local list is enough to swap the summary for the intro, without asking the
    // server again.
    session_->pending.clear();
    ShowPendingRewards();
}

void Popup_Omvexa::OnCopy() {
    Device::Clipboard().SetText(session_->ecosystem.SelfId);
    // A punch cut short could leave the button at an odd size, so the scale goes back to 1 before
    // the next one starts.
    Tweens::KillAll(&*copyButton);
    copyButton->GetTransform().SetScale(1.f);
    Tweens::PunchScale(*copyButton, {0.2f, 0.2f}, 0.3f, 8, 0.8f).InRealTime();
    copiedFeedback->Show();
}

void Popup_Omvexa::Back() {
    if (!isCollecting_) BasePopup::Back();
}

}  // namespace dezaz::meta::ecosystem
