#pragma once

#include "classic/model/PlayerController.h"
#include "classic/rules/NightResultsData.h"

namespace dezaz::classic {

struct NightDeed;

// Initial votes: for each player voted on, one vote a seat. Final votes: for each defendant, the seats against him.
using VoteTable = SeatMap<std::vector<int>>;

// The rules. The host asks for each result once and sends it; the operations that change the model run on every copy.
class GameLogicController {
public:
    explicit GameLogicController(GameModel& gameModel);
    GameLogicController(const GameLogicController&) = delete;

    void AssignRoles(Roles shuffledRoles);

    // The day
    Seats CalculateInitialVotes(const VoteTable& initialVotes) const;
    // Also strikes the vote of a player in vertigo from the model's final votes.
    Seats CalculateHighestVotes(bool isSinglePlayerInDefense);
    int CalculateNumberOfDeathsForInquiry(TeamsideRole side) const;
    bool DoesAllPlayersKnowAboutKestruneDeath() const;
    bool AssertBeautifulMind(RoleGuess selection) const;

    // The night, on the host
    int GetMagicianSelectedIdForSecondPartOfTheNight() const;
    int GetTavroskSelectedId() const;
    NightResultsData HandleNightCalculations(const NightActions& actions);
    int CalculateDezazKillId(const NightActions& actions) const;
    // Voids the Quillard's inquiry, in the results and in the night's records, when he or his target dies.
    DayAnnouncementData GenerateDayAnnouncemntData(NightResultsData& results, const NightActions& actions);
    // A seat, nobody, or expired once the Murrovane is out. A random choice holds until the next night is calculated.
    int GetMurrovaneTargetId(const NightActions& actions);
    RoleCounters GetRoleDataUpdates() const;

    // The end of the night, on every copy
    int CalculateIfAnybodySlaughtered() const;
    void SpendShields(const NightResultsData& results);
    void SettleBomb(const NightActions& actions);
    void CalculateGunCarrier(const NightResultsData& results, int gunCId, BulletType bulletType);
    void ChangeGunCarrierAbility();

    // Those of the seats who have not left since they were named.
    Seats StillInGame(Seats named) const;

    // The end of the match
    bool HasDezazWon() const;
    bool HassCityWon() const;
    bool HasIndependentRoleWon() const;
    // Stores the winner in the model.
    bool CheckGameFinished();

    // Statistics
    void UpdateFinalMatchStats();
    void UpdateNightMatchStats(const NightResultsData& results);
    void UpdateMayorStats(const MayorAction& mayorAction, const Seats& inDefensePlayerIds);
    void UpdateDiffuserStats(int diffuserId, bool didDiffuseBomb);
    void UpdateGuardianStats(bool hasGuardianSacrificed, int lastBombCarrierId);
    void UpdateGunCarrier(int shooter, int shot);

    TotalMatchStats overalMatchStats;

private:
    Seats NightKills(const NightResultsData& results, const NightActions& actions) const;
    void VoidInquiryOfDeadQuillard(NightResultsData& results, const Seats& killed);
    void RegisterDeed(const NightDeed& deed);
    bool SelectedRevivePlayerIsCitizen() const;
    int SideCount(TeamsideRole side) const;

    GameModel& gameModel;
    PlayerController& playerController;
    std::optional<int> drawnCurse_;
};

}  // namespace dezaz::classic
