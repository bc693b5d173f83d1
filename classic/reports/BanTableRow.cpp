/*
 * Fills one row of the ban table: the reason's title, then a label for each punishment level. Each
 * label joins an optional prefix with the ban length, which SimplifiedDate cuts down to its
 * largest unit in Persian.
 */
#include "classic/reports/BanTableRow.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

constexpr size_t banColumnCount = 4;
constexpr int daysInBanMonth = 30;

}  // namespace

REFLECT(BanTableRow, Base(Component), Title, LevelsText)
REFLECT(DefaultReportReasonsConfig::ReportReasonConfigData, title, PunishmentLevelsList)
REFLECT(DefaultReportReasonsConfig, ReasonConfigDatas)

void BanTableRow::SetData(const classic::ReportReasonDataModel& dataModel) {
    Title->SetText(dataModel.title);
    // With fewer than four levels the remaining labels keep the text they had. Without levels the
    // loop does not run, which keeps back() below from an empty list.
    for (size_t index = 0; index < std::min(banColumnCount, dataModel.punishmentlevel.size()); ++index) {
        SetPunishmentLevelsDurations(dataModel, index);
    }
}

void BanTableRow::SetPunishmentLevelsDurations(const classic::ReportReasonDataModel& dataModel, size_t index) {
    // With six levels, columns 0 to 2 show levels 0 to 2 and column 3 shows level 5.
    const auto& level =
        index + 1 < banColumnCount ? dataModel.punishmentlevel[index] : dataModel.punishmentlevel.back();
    // LevelsText needs a label for each column filled, as at() throws otherwise.
    LevelsText.at(index)->SetText(SetProperPrefixForBanDuration(dataModel) + SimplifiedDate(level.block_duration));
}

std::string BanTableRow::SetProperPrefixForBanDuration(const classic::ReportReasonDataModel& dataModel) {
    return dataModel.relatedPunishment == "wrong_age" ? dataModel.description : "";
}

std::string BanTableRow::SimplifiedDate(std::string_view date) {
    Log::Info("{}", date);
    const std::vector<std::string> parts = Split(date, " ");
    // The clock is the last part in both forms: "3 12:00:00" gives 3 days and 12 hours, "12:00:00"
    // gives 0 days. Seconds are not read.
    const std::vector<std::string> clock = Split(parts.back(), ":");
    if (parts.size() > 2 || clock.size() < 2) return "-";
    const auto days = parts.size() == 2 ? ParseInt(parts[0]) : 0;
    const auto hours = ParseInt(clock[0]), minutes = ParseInt(clock[1]);
    if (!days || !hours || !minutes) return "-";
    // Whole months, rounded down: 75 days give 2, while exactly 30 are still shown as days.
    if (*days > daysInBanMonth) return Format("{0} ماه", PersianNumber(*days / daysInBanMonth));
    if (*days >= 1) return Format("{0} روز", PersianNumber(*days));
    if (*hours >= 1) return Format("{0} ساعت", PersianNumber(*hours));
    return *minutes >= 1 ? Format("{0} دقیقه", PersianNumber(*minutes)) : "-";
}

}  // namespace dezaz::classic
