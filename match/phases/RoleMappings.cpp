/*
 * Gives each role its display name from a fixed table and sorts it into one of three sides.
 */
#include "match/phases/RoleMappings.h"

#include "engine/base/Log.h"

namespace dezaz::match {
namespace {

// Searched from the front; a role added to the enum needs an entry here, or GetRoleName returns an
// empty text for it.
constexpr std::pair<RoleType, std::string_view> roleNames[] = {
    {RoleType::Dravok, "دراوک"},        {RoleType::Negotiator, "مذاکره کننده"},
    {RoleType::Trickster, "تردست"},     {RoleType::NormalDezaz, "دزاز ساده"},
    {RoleType::Priest, "کشیش"},         {RoleType::Doctor, "دکتر"},
    {RoleType::Citizen, "شهروند ساده"}, {RoleType::Professional, "حرفه ای"},
    {RoleType::Martyr, "فداکار"},       {RoleType::Wizard, "جادوگر"},
    {RoleType::GameMaster, "ناظر"},
};

}  // namespace

std::string RoleMappings::GetRoleName(RoleType role) {
    for (const auto& [known, name] : roleNames) {
        if (known == role) return std::string(name);
    }
    Log::Warning("[RoleMappings] The role {} has no name", role);
    return {};
}

WinnerSide RoleMappings::GetSide(RoleType role) {
    // What belongs neither to the Dezaz nor to the city falls through to Independent, without a
    // log entry here.
    if (IsDezaz(role)) return WinnerSide::Dezaz;
    return IsOfTheCity(role) ? WinnerSide::Citizen : WinnerSide::Independent;
}

}  // namespace dezaz::match
