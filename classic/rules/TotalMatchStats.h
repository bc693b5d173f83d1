#pragma once

#include <string>

#include "classic/model/Enums.h"

namespace dezaz::classic {

class PlayerModel;

// The act codes that one player has earned, in the order earned.
struct PlayerMatchStats {
    std::vector<std::string> playerActs;

    void AddSuccessfulGunShot() { playerActs.emplace_back("cgccs"); }
    void AddSuccessfulDiffusingBomb() { playerActs.emplace_back("sbcn"); }
};

// The notable deeds of a whole match. Counts are match totals: every holder of a role gets the act for the total.
struct TotalMatchStats {
    Seats winInHandShakeAsCitizen;
    int winInHandShakeAsDezaz = nobody;
    Seats winInCleanSheetAsCitizen;
    Seats winInCleanSheetAsDezaz;
    bool directDezazExitAsMayor = false;
    bool successfulVoteCancelAsMayor = false;
    bool hasGunnerGivenRealGunToCitizen = false;
    bool hasGuardianSacrificedHimself = false;
    bool successfulBomber = false;
    bool thessamarRevivedCitizen = false;
    int succesfulMagicingAsMagician = 0;
    int successfulShotAsDezaz = 0;
    int dezazSilenceAsPsychiatrist = 0;
    int successfulTavroskAwakening = 0;
    int doctorHealCount = 0;
    int detectiveInquiryCount = 0;

    void AddSuccessfulHealAsDoctor() { ++doctorHealCount; }
    void AddInquirySuccessAsDetective() { ++detectiveInquiryCount; }
    void AddSuccesfulHealAsMagician() { ++succesfulMagicingAsMagician; }
    void AddSuccessfulDezazShotAsDezaz() { ++successfulShotAsDezaz; }
    void AddDezazSilenceAsPsychiatrist() { ++dezazSilenceAsPsychiatrist; }
    void AddSuccessfulTavroskAwakening() { ++successfulTavroskAwakening; }
    void SetSuccessfulBomber() { successfulBomber = true; }
    void SetGunnerGiveRealGunToCitizen() { hasGunnerGivenRealGunToCitizen = true; }
    void SetSuccessfulCitizenRevive() { thessamarRevivedCitizen = true; }
    void SetSacrificeForCitizen() { hasGuardianSacrificedHimself = true; }
    void AddDirectDezazExitAsMayor() { directDezazExitAsMayor = true; }
    void AddSuccessfulVoteCancelAsMayor() { successfulVoteCancelAsMayor = true; }
    void SetWinInHandShakeActAsDezaz(const Seats& left) {
        winInHandShakeAsDezaz = left.empty() ? nobody : left.front();
    }
    void SetWinInHandShakeActAsCitizen(const Seats& left) { winInHandShakeAsCitizen = left; }
    void SetWinCleanSheetAsDezaz(const Seats& left) { winInCleanSheetAsDezaz = left; }
    void SetWinCleanSheetAsCitizen(const Seats& left) { winInCleanSheetAsCitizen = left; }

    // Turns the tally into each player's acts; once, at the end of the match.
    void SetupPlayerMatchStats(std::vector<PlayerModel>& players) const;
};

}  // namespace dezaz::classic
