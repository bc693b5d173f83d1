#pragma once

#include <string>
#include <vector>

#include "engine/reflect/Enum.h"

namespace dezaz::classic {

enum class ReportCode { Default = -1, InappropriateName, LeaveGame, Insult, WrongAge, Toxic, RoleExpose = 6 };
REFLECT_ENUM(ReportCode, Default, InappropriateName, LeaveGame, Insult, WrongAge, Toxic, RoleExpose)

struct Punishmentlevels {
    int level = 0;
    // "H:M:S", after a number of days and a blank if there are any.
    std::string block_duration;
};

// Something that a player can be reported for.
struct ReportReasonDataModel {
    int id = 0;
    std::vector<Punishmentlevels> punishmentlevel;
    std::string title;
    std::string description;
    std::string relatedPunishment;
    ReportCode code = ReportCode::InappropriateName;
    bool canSelect = true;
};

// What the report popup hands over. The reasons are ids, which need not be their codes.
struct ReportDataModel {
    std::string message;
    std::vector<int> approvedReasons;
    // Ticked, but not borne out by the reporter's answer.
    std::vector<int> unprovenReasons;
};

}  // namespace dezaz::classic
