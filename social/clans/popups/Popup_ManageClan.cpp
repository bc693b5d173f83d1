/*
 * Shows the player his own clan and the requests to join it, and lets him leave. UserClanState and
 * the container's changed signal both end in ShowClan, which redraws the popup or closes it once
 * the clan is gone. Leaving passes through a question to the actor service, and some refusals open
 * a further popup, from which a last member can disband the clan.
 */
#include "social/clans/popups/Popup_ManageClan.h"

#include "data/services/messages/Popup_Message.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/popups/ClanEditingPopups.h"
#include "social/clans/rules/ClanActorService.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/views/ClanDetailPresentation.h"
#include "social/clans/views/ClanPlayerRows.h"
#include "social/clans/views/PagedListView.h"

namespace dezaz::social::clans {

namespace {

// A first page that is asked for here has failed to come with the clan.
PageTask<ClanJoinRequest> LoadJoinRequests(int page) {
    const auto loaded = co_await RequestToGetClanJoinRequests(page);
    // Page 1 is kept in the container, and the signal makes the badge count again. Later pages go
    // to the list alone, since storing them would overwrite the first.
    if (loaded && page == 1) {
        Clans().state.joinRequests = *loaded;
        Clans().changed.Emit();
    }
    co_return loaded;
}

// Two refusals call for more than a message: a last member is offered to disband the clan, and a
// leader is told to hand over his role first. Other results, success included, end in the usual
// way.
void FinishLeaving(const ClanResult& result) {
    if (result.outcome == ClanOutcome::LastMemberInClanError) {
        foundation::Popups().OpenPopup<Popup_LeaderLeaveClanMessage>();
    } else if (result.outcome == ClanOutcome::LeaderLeaveError) {
        data::OpenMessagePopup().Setup(
            "یادآوری",
            "پیش از ترک اتحاد، لازم است یکی از اعضا را به عنوان رئیس اتحاد انتخاب\nکرده و مدیریت اتحاد را به او واگذار کنید",
            "باشه", "!#", [] {});
    } else {
        FinishWith(result);
    }
}

}  // namespace

REFLECT(Popup_ManageClan, Base(foundation::BasePopup), tabs, detailPane, requestsPane, settingsButton, detail, requests,
        requestsBadge, Operation(ShowRequestsTab), Operation(OpenEditClanPopup), Operation(AskToLeave),
        Operation(OnClickInfo))
REFLECT(Popup_LeaderLeaveClanMessage, Base(foundation::BasePopup), Operation(Disband))

void Popup_ManageClan::Setup() {
    foundation::Events().Register(this);
    Clans().changed.Connect(this, &Popup_ManageClan::ShowClan);
    ShowClan();
    // The page kept in the container is passed along with the loader; if there is none, the list
    // has to ask LoadJoinRequests for page 1.
    requests->Show<ClanJoinSingleRequestPresentation, ClanJoinRequest>(LoadJoinRequests, Clans().state.joinRequests);
    ShowRequestsTab(false);
}

void Popup_ManageClan::OnEvent(const foundation::GameEvent& event, Object*) {
    if (event.Is<UserClanState>()) ShowClan();
}

void Popup_ManageClan::ShowClan() {
    const Clan* clan = Clans().RetrieveClan();
    // Leaving and disbanding empty the container's clan and emit the changed signal, which leads
    // here and closes the popup.
    if (!clan) return Dismiss();
    const ClanRole role = Clans().GetUserClanRole();
    detail->Setup(*clan, role);
    // CanDoAction grants both kinds to the leader alone, so a normal member sees neither the tabs
    // nor the settings.
    tabs->SetActive(CanDoAction(role, ClanActionKind::AcceptJoinRequest));
    settingsButton->SetActive(CanDoAction(role, ClanActionKind::EditCosmetic));
    requestsBadge->SetCount(Clans().JoinRequestCount());
}

void Popup_ManageClan::ShowRequestsTab(bool isShown) {
    detailPane->SetActive(!isShown);
    requestsPane->SetActive(isShown);
}

void Popup_ManageClan::OpenEditClanPopup() {
    Popup_EditClan::Open();
}

void Popup_ManageClan::AskToLeave() {
    // Nothing is sent before the player agrees. FinishLeaving then receives the result, so that it
    // can pick out the refusals that need a popup of their own.
    AskYesOrNo("ترک اتحاد", "آیا از تصمیم خود برای ترک اتحاد اطمینان دارید؟",
               [] { FinishAction(Actors().LeaveClan(), FinishLeaving); });
}

void Popup_ManageClan::OnClickInfo() {
    OpenGuide(Clans().terms.info.requestClan);
}

void Popup_LeaderLeaveClanMessage::Disband() {
    FinishAction(Actors().DisbandClan());
}

}  // namespace dezaz::social::clans
