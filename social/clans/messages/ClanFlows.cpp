/*
 * Carries a clan action from its running task to what the player sees next. FinishAction waits for
 * the result and hands it to finish, which is FinishWith unless the caller gives another.
 * FinishWith presents the result and decides from it what to read anew.
 */
#include "social/clans/messages/ClanFlows.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/Popup_Guide.h"
#include "data/services/wallet/WalletDataGetterRequestService.h"
#include "foundation/locator/ServiceLocator.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/clans/ClanDataGetterRequesterService.h"
#include "social/clans/messages/ClanMessagePresenterService.h"

namespace dezaz::social::clans {

Task<> FinishAction(Task<ClanResult> run, Callback<const ClanResult&> finish) {
    // A result that is already there goes straight to finish, without raising the overlay.
    if (run.IsDone()) co_return finish(run.Get());
    data::Overlay().StartShowingLoadingOverlay();
    const ClanResult result = co_await run;
    // Lowered before finish runs, because FinishWith can raise it again through ReloadClanThen.
    data::Overlay().StopShowingLoadingOverlay();
    finish(result);
}

void FinishWith(const ClanResult& result) {
    Present(result);
    // A failure that leaves no doubt ends here, with nothing read anew.
    if (!result.IsSucceed() && !result.LeavesDoubt()) return;
    data::RefreshWalletAndAnnounce();
    if (result.IsSucceed()) return ReloadClanThen([] { foundation::Popups().CloseAllPopups(); });
    foundation::ServiceLocator::Find<ClanDataGetterRequesterService>().SendClanDataRequest({}, {});
}

void ReloadClanThen(Action next) {
    data::Overlay().StartShowingLoadingOverlay();
    const Action finish = data::AfterOverlay(std::move(next));
    // The same action serves both outcomes, so next also runs for a player without a clan, for
    // whom this request fails.
    foundation::ServiceLocator::Find<ClanDataGetterRequesterService>().SendClanDataRequest(finish, finish);
}

void AskYesOrNo(std::string title, std::string question, Action onYes) {
    data::OpenMessagePopup().Setup(std::move(title), std::move(question), "بله", "خیر", std::move(onYes), [] {});
}

void OpenGuide(std::string text) {
    if (auto* popup = foundation::Popups().OpenPopup<data::Popup_Guide>()) popup->Setup("راهنما", std::move(text));
}

}  // namespace dezaz::social::clans
