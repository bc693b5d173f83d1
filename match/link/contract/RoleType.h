#pragma once

#include "match/link/contract/TypeNameCodec.h"

namespace dezaz::match {

// Dravok is the boss of the dezaz. EnumName gives the name of the server's class, such as "DoctorRoleType".
enum class RoleType {
    None,
    Dravok,
    Negotiator,
    Trickster,
    NormalDezaz,
    Priest,
    Doctor,
    Citizen,
    Professional,
    Martyr,
    Wizard,
    GameMaster,
};
REFLECT_ENUM(RoleType, None, As(Dravok, "DravokRoleType"), As(Negotiator, "NegotiatorRoleType"),
             As(Trickster, "TricksterRoleType"), As(NormalDezaz, "NormalDezazRoleType"), As(Priest, "PriestRoleType"),
             As(Doctor, "DoctorRoleType"), As(Citizen, "CitizenRoleType"), As(Professional, "ProfessionalRoleType"),
             As(Martyr, "MartyrRoleType"), As(Wizard, "WizardRoleType"), As(GameMaster, "GameMasterRoleType"))

// The same with its namespace; empty for None.
std::string FullTypeName(RoleType role);

constexpr bool IsDezaz(RoleType role) {
    return role >= RoleType::Dravok && role <= RoleType::NormalDezaz;
}

constexpr bool IsOfTheCity(RoleType role) {
    return role >= RoleType::Priest && role <= RoleType::Martyr;
}

}  // namespace dezaz::match

template <>
struct dezaz::CodecFor<dezaz::match::RoleType> : match::TypeNameCodec<match::RoleType> {};
