/*
 * Takes a report from the opened popup to the server's answer. Present opens the view and loads
 * the reasons, a press on send has to pass the cooldown and, for one reason, a question about a
 * role, and Submit then sends what is ticked. records_ keeps the reasons already sent and the time
 * of the last report for each target; it is consulted when rows are added and when send is
 * pressed, and filled in after a successful send.
 */
#include "match/panels/player/InGameReportPresenter.h"

#include <cmath>

#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Lists.h"
#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "foundation/locator/ServiceLocator.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/panels/player/InGameReportView.h"
#include "match/roles/abilities/GameplayPopupView.h"
#include "match/roles/abilities/GameplayPopupViewFactory.h"

namespace dezaz::match {
namespace {

constexpr double reportCooldownSeconds = 20;
constexpr std::string_view roleAttributionReason = "اطلاق نقش";

}  // namespace

Task<> InGameReportPresenter::Present(int playerLogicalId) {
    auto& view = *Instantiate<InGameReportView>(scene.PopupLayer());
    // A retry runs the same loading again on this view, so the popup stays open between attempts.
    view.onRetry = Bind(this, [=, this, &view] { OfferReasons(playerLogicalId, &view); });
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, &view);
    view.OpenPopup();
    return OfferReasons(playerLogicalId, &view);
}

Task<> InGameReportPresenter::OfferReasons(int target, Ref<InGameReportView> view) {
    const bool isGod = target == scene.Get<Seats>().GameMaster();
    const std::vector<InGameReportOption> options =
        co_await foundation::ServiceLocator::Find<InGameReportOptionsGetterRequestService>().GetOrSendRequest(isGod);
    // The popup may have been closed while the list was on its way.
    if (!view) co_return;
    std::set<int> listed;
    std::vector<int> reasonsThatNeedARole;
    for (const InGameReportOption& option : options) {
        // Two reasons can come with the same index, and the first one wins: indexes 1, 2, 2 give
        // two rows.
        if (!listed.insert(option.Index).second) continue;
        // Looking up a target without a record creates an empty one, which leaves all his reasons
        // open to tick.
        view->AddOption(option.Name, option.Index, !records_[target].reportedReasons.contains(option.Index));
        if (option.Name == roleAttributionReason) reasonsThatNeedARole.push_back(option.Index);
    }
    view->ShowOptions();
    // The lambda copies the list of indexes, because the locals of this coroutine are gone by the
    // time send is pressed.
    view->onSubmit = Bind(this, [=, this] { OnSubmit(target, *view, reasonsThatNeedARole); });
}

void InGameReportPresenter::OnSubmit(int target, InGameReportView& view, const std::vector<int>& reasonsThatNeedARole) {
    // Comes before the role question, so nobody picks a role for a report that the cooldown then
    // turns away.
    if (!CanReportOrToastCooldown(target)) return;
    const bool needsARole =
        std::ranges::any_of(view.TickedReasons(), [&](int reason) { return Contains(reasonsThatNeedARole, reason); });
    // With no roles in the match there is nothing to choose from, and the report goes out without
    // the question.
    if (needsARole && !scene.Model().Read<MatchAvailableRolesAttribute>().Roles.empty())
        return AskForTheRole(target, &view);
    Submit(target, &view);
}

// The backend has no place for the answer.
void InGameReportPresenter::AskForTheRole(int target, Ref<InGameReportView> view) {
    // The guess only sets off Submit, which reads the ticked reasons at that moment and not when
    // the question was opened.
    auto& popup = scene.Get<GameplayPopupViewFactory>().CreateGuessRolePopup(
        {.message = "چه نقشی اطلاق شده است؟",
         .roles = scene.Model().Read<MatchAvailableRolesAttribute>().DistinctRoles(),
         .onGuess = Bind(this, [=, this](RoleType) { Submit(target, view); })});
    popup.GetObject().SetParent(&scene.PopupLayer());
    popup.SetCanForceClose(true);
    scene.Ui().RegisterViewToGetClean(GameplayState::InGameReportState, &popup);
    popup.OpenPopup();
}

bool InGameReportPresenter::CanReportOrToastCooldown(int target) {
    const std::optional<DateTime> last = records_[target].lastReportAt;
    // A last report 12.5 seconds ago leaves 7.5, which the toast rounds up to 8. Without an
    // earlier report the value is 0 and the check passes. Rounding up also keeps the toast from
    // saying 0.
    const double secondsLeft = last ? reportCooldownSeconds - (MatchScene::Now() - *last).TotalSeconds() : 0;
    if (secondsLeft <= 0) return true;
    scene.Get<ToastViewManager>().Show(
        Format("شما تا {0} ثانیه دیگر میتوانید دوباره گزارش بدهید.", PersianNumber(std::ceil(secondsLeft))), 2);
    return false;
}

Task<> InGameReportPresenter::Submit(int target, Ref<InGameReportView> view) {
    // The role question can outlast the report popup, so the view is tested before it is used.
    if (!view) co_return;
    // Blocks a second press during the request. It is not switched back, since the popup closes
    // whether the report succeeds or fails.
    view->SetBusy(true);
    // Read before the wait, because the record needs the reasons even if the view has gone by
    // then.
    const std::vector<int> reasons = view->TickedReasons();
    if (co_await SendReport(target, reasons, view->Description())) {
        // A failed report leaves the record as it was, so it starts no cooldown and uses up no
        // reason.
        records_[target].lastReportAt = MatchScene::Now();
        records_[target].reportedReasons.insert(reasons.begin(), reasons.end());
    }
    if (view) view->ClosePopup();
}

Task<bool> InGameReportPresenter::SendReport(int playerLogicalId, std::vector<int> reasons, std::string description) {
    // The seat's number means something only within the match, so the report carries the server id
    // found for that seat.
    const SubmitReportDto report{.Reasons = std::move(reasons),
                                 .Reported = scene.Get<Seats>().AttributesOf(playerLogicalId).ServerId,
                                 .Reporter = ToText(data::Field<data::ID>().value),
                                 .Description = std::move(description)};
    const bool isSent = co_await foundation::ServiceLocator::Find<InGameReportSubmitRequesterService>().SendRequest(
        report, data::Field<data::ZuraMatchId>().value);
    scene.Get<ToastViewManager>().Show(isSent ? "گزارش شما با موفقیت ارسال شد" : "گزارش شما با خطا همراه شد", 2);
    co_return isSent;
}

}  // namespace dezaz::match
