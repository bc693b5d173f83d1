/*
 * Loads a clan by its id, shows it, and lets the player join it or ask to. OpenFor is the way in
 * and calls Setup only with a clan that has arrived. Setup keeps the id and the policy, which Join
 * needs later to choose the kind of request.
 */
#include "social/clans/popups/Popup_OtherClanDetail.h"

#include "data/services/loading/LoadingOverlay.h"
#include "data/services/messages/ThankForReport.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/messages/ClanMessagePresenterService.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/views/ClanDetailPresentation.h"

namespace dezaz::social::clans {

REFLECT(Popup_OtherClanDetail, Base(foundation::BasePopup), detail, joinButton, joinText, closedNotice, Operation(Join),
        Operation(OpenReportPopup))

Task<> Popup_OtherClanDetail::OpenFor(Ref<Object> asker, int clanId) {
    data::Overlay().StartShowingLoadingOverlay();
    const Result<Clan> clan = co_await RequestToGetOthersClan(clanId);
    // This comes before all the returns below, so that neither a failed load nor a vanished asker
    // leaves the overlay standing.
    data::Overlay().StopShowingLoadingOverlay();
    if (!asker) co_return;
    if (!clan) co_return Present({});
    if (auto* popup = foundation::Popups().OpenPopup<Popup_OtherClanDetail>()) popup->Setup(*clan);
}

void Popup_OtherClanDetail::Setup(const Clan& clan) {
    clanId_ = clan.id;
    policy_ = clan.policy;
    detail->Setup(clan, ClanRole::NoneRole);
    // A closed clan shows the notice in place of the button. The other two policies differ in the
    // caption, which offers either to join at once or to send a request.
    const bool isClosed = policy_ == ClanMemberAdditionPolicy::CloseToJoinPolicy;
    joinButton->GetObject().SetActive(!isClosed);
    closedNotice->SetActive(isClosed);
    joinText->SetText(policy_ == ClanMemberAdditionPolicy::AddEveryonePolicy ? "پیوستن به اتحاد" : "ارسال درخواست");
}

void Popup_OtherClanDetail::Join() {
    // The callback captures the button's reference and not the popup, which may be closed before
    // the server answers; hence the check before use. After a sent request the popup stays open
    // with its button disabled, so the same request isn't sent twice from it.
    FinishAction(Actors().JoinClan(clanId_, policy_), [button = joinButton](const ClanResult& result) {
        if (result.outcome != ClanOutcome::JoinRequestSentSucceeded) return FinishWith(result);
        Present(result);
        if (button) button->SetInteractable(false);
    });
}

void Popup_OtherClanDetail::OpenReportPopup() {
    AskYesOrNo("گزارش تخلف", "آیا میخواهید این اتحاد را گزارش کنید؟", [] { data::ThankForReport(); });
}

}  // namespace dezaz::social::clans
