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

    // Turns the tally into each player's acts; once, at the end of the match.
    void SetupPlayerMatchStats(std::vector<PlayerModel>& players) const;
};

}  // namespace dezaz::classic
