/*
 * Opens the report and ban popups with the stored reasons and sends reports to the server. A
 * player report runs from CreateNewReport through the popup back to SendData, which files it and
 * has SaveReasonList note the reasons used. Those notes go by reason code and seat, while the
 * server is told the player's server id and reason ids.
 */
#include "classic/reports/ReportManager.h"

#include "classic/reports/Popup_BanInformations.h"
#include "classic/reports/Popup_Report.h"
#include "classic/reports/ReportReasonSavedData.h"
#include "classic/reports/ReportRequests.h"
#include "data/services/messages/Popup_Message.h"
#include "data/store/DataFields.h"
#include "engine/base/Lists.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"

namespace dezaz::classic {

namespace {

// Role exposure is the one reason that can be unproven, so it alone has two names.
std::string AnalyticsNameOf(ReportCode code, bool isProven) {
    if (code != ReportCode::RoleExpose) return std::string(EnumName(code));
    return isProven ? "CorrectRoleExpose" : "WrongRoleExpose";
}

// Both outcomes end in done, as true or false; the server's error text is dropped.
void FileReport(const std::string& description, int serverId, const std::vector<int>& reasons, Callback<bool> done) {
    std::make_shared<ReportRequest>(description, serverId, reasons)
        ->SendRequest([done](const auto&) { Call(done, true); }, [done](const std::string&) { Call(done, false); });
}

}  // namespace

PLAIN_INSTALLER(ReportManager_ServiceInstaller, ReportManager)

void ReportManager::OpenReportReasonsInformation() const {
    if (auto* popup = foundation::Popups().OpenPopup<Popup_BanInformations>()) popup->Setup(reasonsList);
}

void ReportManager::ShowBanPopupIFHasNotShowedYet() const {
    using namespace data;
    const bool hasWon = Field<PlayerWinsAsCity>().value > 0 || Field<PlayerWinsAsDezaz>().value > 0;
    // The popup's Setup sets the field, so opening the table by hand also uses up this automatic
    // showing.
    if (hasWon && !Field<IsSeenBanPopup>().value) OpenReportReasonsInformation();
}

void ReportManager::CreateNewReport(ReportedPlayer player, const PublicRole& roleData) {
    const ReportReasonSavedData saved = ReportReasonSavedData::Load();
    std::vector<ReportReasonDataModel> reasons = reasonsList;
    // Done on a copy, since canSelect depends on the seat reported and reasonsList is shared by
    // all reports.
    for (ReportReasonDataModel& reason : reasons) reason.canSelect = saved.CanSelect(reason.code, player.seat);

    auto* popup = foundation::Popups().OpenPopup<Popup_Report>();
    if (!popup) return;
    popup->Setup(player.seat, roleData, reasons,
                 Bind(this, [this, player](const ReportDataModel& report, Callback<bool> done) {
                     SendData(player, report, done);
                 }));
}

void ReportManager::SendData(ReportedPlayer player, const ReportDataModel& report, Callback<bool> done) {
    auto onAnswer = Bind(this, [=, this](bool hasArrived) {
        // Saved before the caller hears of it, so the reasons are already used up when the popup
        // closes.
        if (hasArrived) SaveReasonList(player, report);
        Call(done, hasArrived);
    });
    // Happens when an unproven role exposure was the sole reason. Nothing goes to the server, yet
    // the answer is true: the reason is saved as used and the reporter is thanked as usual.
    if (report.approvedReasons.empty()) return onAnswer(true);
    foundation::Events().Propagate(foundation::micro_events::ReportButtonPressed(), this);
    FileReport(report.message, player.serverId, report.approvedReasons, std::move(onAnswer));
}

void ReportManager::SaveReasonList(ReportedPlayer player, const ReportDataModel& report) {
    using enum ReportCode;
    // Loaded afresh, so what was saved while the popup was open is not overwritten.
    ReportReasonSavedData saved = ReportReasonSavedData::Load();
    // Reasons with a code outside this list are sent but not saved as used.
    for (const ReportCode code : {WrongAge, InappropriateName, Insult, LeaveGame, Toxic, RoleExpose}) {
        const auto* reason =
            FindIf(reasonsList, [code](const ReportReasonDataModel& other) { return other.code == code; });
        const bool isProven = reason && Contains(report.approvedReasons, reason->id);
        // Unproven reasons pass too: they are saved like proven ones and differ just in the
        // event's name. A code that the server's list lacks is skipped.
        if (!isProven && !(reason && Contains(report.unprovenReasons, reason->id))) continue;
        saved.Add(code, player.seat);
        foundation::Events().Propagate(foundation::micro_events::ReportReason(AnalyticsNameOf(code, isProven)), this);
    }
    saved.Save();
}

void ReportManager::SendKestruneLetterReport(int kestruneID, const std::string& letterMessage) const {
    std::make_shared<KestruneLetterRequestAndResponse>(kestruneID, letterMessage)
        ->SendRequest(
            [](const auto&) {
                data::OpenMessagePopup().Setup("ارسال گزارش", "گزارش نامه کسترون با موفقیت ارسال شد", "باشه");
            },
            [](const std::string&) { foundation::Toast(foundation::operationFailedText); });
}

void ReportManager::SendMessageReport(int serverId, const std::string& message, Callback<bool> done) const {
    const auto* insult =
        FindIf(reasonsList, [](const ReportReasonDataModel& reason) { return reason.code == ReportCode::Insult; });
    // Without an insult reason in the list, for example before it is set, the code's own number
    // serves as the id.
    FileReport(message, serverId, {insult ? insult->id : static_cast<int>(ReportCode::Insult)}, std::move(done));
}

}  // namespace dezaz::classic
