#pragma once

#include "classic/reports/ReportReasonDataModel.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::classic {

// A report reason with the lengths of its bans. The last column always shows the gravest level.
class BanTableRow final : public Component {
    REFLECTED(BanTableRow)

public:
    void SetData(const classic::ReportReasonDataModel& dataModel);

    // "D H:M:S" or "H:M:S" in its largest unit; "-" below a minute and for what cannot be read.
    static std::string SimplifiedDate(std::string_view date);

private:
    void SetPunishmentLevelsDurations(const classic::ReportReasonDataModel& dataModel, size_t index);
    static std::string SetProperPrefixForBanDuration(const classic::ReportReasonDataModel& dataModel);

    Ref<Label> Title;
    std::vector<Ref<Label>> LevelsText;
};

// The reasons that are shown while the server's are not known.
struct DefaultReportReasonsConfig {
    struct ReportReasonConfigData {
        std::string title;
        std::vector<classic::Punishmentlevels> PunishmentLevelsList;
    };

    std::vector<ReportReasonConfigData> ReasonConfigDatas;
};

}  // namespace dezaz::classic
