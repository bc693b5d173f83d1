/*
 * Names the outcomes of a match as an enum and pairs one with its owner in a small record. The
 * enum's reflected names are also configuration keys: OutcomeTypeKeyConfigAdapter appends
 * "Outcome" to each and compares the result with its entries. Renaming a value therefore cuts it
 * off from its entry until the configuration is changed too.
 */
#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::classic {

// What a player can be credited with, in the order in which a post lists it.
enum class OutcomeType {
    // The values carry no explicit numbers, so one inserted in the middle shifts those after it.
    // ActCodes is a std::map keyed by this enum and so iterates in this order as well.
    QuillardCorrectInvestigation,
    QuillardIncorrectInvestigation,
    DezazGotInvestigated,
    CitizenVotesToExpelDezaz,
    CitizenVotesToExpelCitizen,
    DoctorSavesShotCitizen,
    DoctorSavesCitizenRole,
    DoctorSavesShotDezaz,
    DoctorSavesDezazRole,
    GreenPathCardSuccess,
    ProfessionalShotDezaz,
    ProfessionalShotCitizen,
    CitizenPlacedFaceOffInfrontOfDezaz,
    CitizenPlacedFaceOffInfrontOfMurrovane,
    DezazPlacedFaceOffInfrontOfCitizen,
    DezazPlacedFaceOffInfrontOfMurrovane,
    PlayerSuccessfulDefense,
    PlayerEliminatedDueToDisconnection,
    PlayerVotedForEveryone,
    DezazEarlyEliminationNegative,
    // The spelling "Helead" is part of the key here and in the three values that follow: the
    // configuration entry for this one has to end in "DravokShotHeleadCitizenOutcome".
    DravokShotHeleadCitizen,
    MagicianShotHeleadCitizen,
    PemberlowShotHeleadCitizen,
    NormalDezazShotHeleadCitizen,
    DravokSurvivesUntilDayThree,
    MagicianSurvivesUntilDayThree,
    PemberlowSurvivesUntilDayThree,
    DravokShotQuillardOrDoctor,
    DravokSixSenseCorrectly,
    MagicianDefused,
    MagicianDefusedNormalCitizen,
    PemberlowSuccessfulNegotiation,
    PemberlowFailedNegotiation,
    CitizenSurvivedUntilDay3,
    CitizenSurvivedUntilEnd,
    WizardSurvivedUntilEnd,
    WizardEliminated,
    WizardRevealed,
    WinGame,
    CitizenSilencesDezaz,
    DezazSilencesSpecialCitizenOrMurrovane,
    PriestCitizenResurrection,
    PriestDezazResurrection,
    PlayerParticipatedInGame,
    DezazBeautifulMindCardSuccess,
    CitizenBeautifulMindCardSuccess,
};
// This list repeats the enum by hand, so a value that is added or renamed above has to be changed
// here too.
REFLECT_ENUM(OutcomeType, QuillardCorrectInvestigation, QuillardIncorrectInvestigation, DezazGotInvestigated,
             CitizenVotesToExpelDezaz, CitizenVotesToExpelCitizen, DoctorSavesShotCitizen, DoctorSavesCitizenRole,
             DoctorSavesShotDezaz, DoctorSavesDezazRole, GreenPathCardSuccess, ProfessionalShotDezaz,
             ProfessionalShotCitizen, CitizenPlacedFaceOffInfrontOfDezaz, CitizenPlacedFaceOffInfrontOfMurrovane,
             DezazPlacedFaceOffInfrontOfCitizen, DezazPlacedFaceOffInfrontOfMurrovane, PlayerSuccessfulDefense,
             PlayerEliminatedDueToDisconnection, PlayerVotedForEveryone, DezazEarlyEliminationNegative,
             DravokShotHeleadCitizen, MagicianShotHeleadCitizen, PemberlowShotHeleadCitizen,
             NormalDezazShotHeleadCitizen, DravokSurvivesUntilDayThree, MagicianSurvivesUntilDayThree,
             PemberlowSurvivesUntilDayThree, DravokShotQuillardOrDoctor, DravokSixSenseCorrectly, MagicianDefused,
             MagicianDefusedNormalCitizen, PemberlowSuccessfulNegotiation, PemberlowFailedNegotiation,
             CitizenSurvivedUntilDay3, CitizenSurvivedUntilEnd, WizardSurvivedUntilEnd, WizardEliminated,
             WizardRevealed, WinGame, CitizenSilencesDezaz, DezazSilencesSpecialCitizenOrMurrovane,
             PriestCitizenResurrection, PriestDezazResurrection, PlayerParticipatedInGame,
             DezazBeautifulMindCardSuccess, CitizenBeautifulMindCardSuccess)

struct ActionOutcomeResult {
    int owner;
    OutcomeType type;

    // Compares owner and type together: the same type for two owners is two different results,
    // while two credits of one type to one owner are equal and cannot be told apart.
    bool operator==(const ActionOutcomeResult&) const = default;
};

}  // namespace dezaz::classic
