/*
 * Fills the page of a clan the player belongs to and answers its buttons. Setup draws on the clan
 * it is given and on the container behind Clans(), which supplies the role, the state of the tag,
 * the kept history and the number of join requests. The other operations open popups or a guide,
 * or swap the chat and the history in place.
 */
#include "social/clans/pages/ClanMainPagePresenter.h"

#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Badge.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "server/support/Utility.h"
#include "social/clans/history/ClanHistory.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/popups/ClanEditingPopups.h"
#include "social/clans/popups/Popup_ManageClan.h"
#include "social/clans/rules/ClanContainer.h"
#include "social/clans/server/ClanRequests.h"
#include "social/clans/tags/TagPopups.h"
#include "social/clans/tags/TagPresentations.h"
#include "social/clans/views/ClanPresenter.h"
#include "social/clans/views/PagedListView.h"

namespace dezaz::social::clans {

REFLECT(ClanMainPagePresenter, Base(Component), profile, settingsButton, tagButton, activeTagSection, tagWarningSection,
        tagStateButton, tagStateMessage, tagStateTime, tagStateButtonText, requestsBadge, history, chat, historySection,
        Operation(ShowHistory), Operation(OpenManageClanPopup), Operation(OpenEditClanPopup),
        Operation(OpenTagManagement), Operation(OnClickTagInfo))
REFLECT(ClanActionPresentation, Base(Component), actionText)

void ClanMainPagePresenter::Setup(const Clan& clan) {
    // The role comes from the container and not from the argument, so the clan passed in has to be
    // the player's own.
    const bool isLeader = Clans().GetUserClanRole() == ClanRole::Leader;
    settingsButton->SetActive(isLeader);
    tagButton->SetActive(isLeader);
    ShowTagState(isLeader);
    profile->Setup(clan);
    // ClanActorService drops the kept history after a successful action, so a Setup that follows
    // one doesn't hand an outdated page to the list.
    history->Show<ClanActionPresentation, ClanAction>(RequestToGetClanActionsHistory, Clans().state.history);
    requestsBadge->SetCount(Clans().JoinRequestCount());
}

void ClanMainPagePresenter::ShowTagState(bool isLeader) {
    const TagState state = Clans().GetTagState();
    const bool hasRunOut = state == TagState::InPenaltyTime, warns = hasRunOut || state == TagState::CloseToDeadline;
    activeTagSection->SetActive(state == TagState::ActiveTag);
    tagWarningSection->SetActive(warns);
    // GetClanTag can return null, and the dereference below relies on both warning states implying
    // a tag.
    if (!warns) return;
    // One reading of the clock serves both the deadline and the subtraction, so the two can't
    // disagree about the present.
    const DateTime now = server::Utility::GetDateTimeUtc();
    tagStateMessage->SetText(hasRunOut ? "فرصت بازیابی تگ:" : "مدت زمان اشتراک تگ:");
    tagStateTime->SetText(TagTimeLeftText(Clans().terms.DeadlineOf(*Clans().GetClanTag(), now) - now));
    tagStateButtonText->SetText(hasRunOut ? "بازیابی تگ" : "تمدید تگ");
    // Every member sees the warning, but the button that acts on it is for the leader.
    tagStateButton->SetActive(isLeader);
}

// Both stay active, so that the hidden chat keeps up with its messages.
void ClanMainPagePresenter::ShowHistory(bool isShown) {
    for (const auto& [section, isInSight] : {std::pair(historySection, isShown), std::pair(chat, !isShown)}) {
        // The flag doubles as the opacity: with isShown true the history gets 1 and the chat 0.
        // Touches follow it, or the invisible section would catch those meant for the visible one.
        section->SetAlpha(isInSight);
        section->SetBlocksTouches(isInSight);
    }
}

void ClanMainPagePresenter::OpenManageClanPopup() {
    ReloadClanThen(Bind(this, [] {
        // The clan is asked for again inside the callback, because the reload may have found that
        // the player no longer has one.
        if (!Clans().RetrieveClan()) return;
        if (auto* popup = foundation::Popups().OpenPopup<Popup_ManageClan>()) popup->Setup();
    }));
}

void ClanMainPagePresenter::OpenEditClanPopup() {
    Popup_EditClan::Open();
}

void ClanMainPagePresenter::OpenTagManagement() {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_ClanTagManagement>()) popup->Setup();
}

void ClanMainPagePresenter::OnClickTagInfo() {
    OpenGuide(Clans().terms.info.clanTagState);
}

void ClanActionPresentation::Setup(const ClanAction& action) {
    actionText->SetText(CreateMessage(action));
}

}  // namespace dezaz::social::clans
