/*
 * Names the popups that the match can show. Each value is the id of a GameplayPopupAsset, whose
 * texts, pictures and buttons are found through GameplayPopupAssetContainer. FindAsset gives null
 * for an id without an entry, while GetAsset fails with the enumerator's name in its message.
 */
#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::match {

enum class GameplayPopupIdentifier {
    // This is 0, which is also what a GameplayPopupAsset holds before its id is set. That is one
    // reason for the id to be required in the data: an entry without one would pass for this
    // popup.
    DravokFlowSelectPopup,
    DravokShotPopup,
    DravokSixthSensePopup,
    MartyrWillBeDeadPopup,
    NegotiatorChooseNightFlowPopup,
    NegotiatorNegotiateSuccessPopup,
    PriestAbilityPopup,
    PriestReturnedSomeonePopup,
    SimpleCityNegotiatedPopup,
    TricksterMainAbilityPopup,
    WizardAbilityPopup,
    NegotiatorShotAbilityPopup,
    NegotiatorTradeAbilityPopup,
    MartyrNightAbilityPopup,
    WizardEnchantAbilityPopup,
    TricksterShotAbilityPopup,
    TricksterLockAbilityPopup,
    ProfessionalShotPopup,
    DoctorSavePopup,
    NightReportPopup,
    EliminationVotePopup,
    ChaosHandshakePopup,
    BeautifulMindFindWizardCurseLastCardAbilityPopup,
    BeautifulMindFindWizardLastCardAbilityPopup,
    FaceOffLastCardAbilityPopup,
    GreenPathLastCardAbilityPopup,
    SilenceOfLambsLastCardAbilityPopup,
    SimpleDezazShotPopup,
    SomeoneLockedYourAbilityPopup,
    NegotiatorNegotiateFailurePopup,
};
// The same thirty names in the same order, from 0 to 29. The values are implicit, so a name
// inserted in the middle shifts all that follow, while one added at the end, here and above,
// leaves the others as they are.
REFLECT_ENUM(GameplayPopupIdentifier, DravokFlowSelectPopup, DravokShotPopup, DravokSixthSensePopup,
             MartyrWillBeDeadPopup, NegotiatorChooseNightFlowPopup, NegotiatorNegotiateSuccessPopup, PriestAbilityPopup,
             PriestReturnedSomeonePopup, SimpleCityNegotiatedPopup, TricksterMainAbilityPopup, WizardAbilityPopup,
             NegotiatorShotAbilityPopup, NegotiatorTradeAbilityPopup, MartyrNightAbilityPopup,
             WizardEnchantAbilityPopup, TricksterShotAbilityPopup, TricksterLockAbilityPopup, ProfessionalShotPopup,
             DoctorSavePopup, NightReportPopup, EliminationVotePopup, ChaosHandshakePopup,
             BeautifulMindFindWizardCurseLastCardAbilityPopup, BeautifulMindFindWizardLastCardAbilityPopup,
             FaceOffLastCardAbilityPopup, GreenPathLastCardAbilityPopup, SilenceOfLambsLastCardAbilityPopup,
             SimpleDezazShotPopup, SomeoneLockedYourAbilityPopup, NegotiatorNegotiateFailurePopup)

}  // namespace dezaz::match
