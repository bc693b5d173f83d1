/*
 * Turns the tally of a finished match into act codes for each player. SetupPlayerMatchStats goes
 * through the players, adds the acts for winning by side and seat, and then lets AddRoleActs add
 * those of the player's role. ActList appends straight to the player's own list without clearing
 * it, so a second run would enter the acts twice.
 */
#include "classic/rules/TotalMatchStats.h"

#include "classic/roles/RoleModel.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {
namespace {

constexpr int inQuirableDezazCount = 2;

class ActList {
public:
    // Holds a reference into the player, who must outlive this list.
    explicit ActList(PlayerModel& player) : acts_(player.playerStats.playerActs) {}

    void AddIf(bool earned, std::string code) {
        if (earned) acts_.push_back(std::move(code));
    }
    // The code ends in the count's letter. A count that the server has no code for earns nothing.
    void AddCounted(std::string stem, int count, int highest, char first = 'a') {
        // A count of 2 gives 'a' + 1, so "dsi-" becomes "dsi-b"; with '1' as first, "tvsw" becomes
        // "tvsw2". A count of 0 or one above highest also builds a string, but AddIf drops it.
        AddIf(count >= 1 && count <= highest, stem + static_cast<char>(first + count - 1));
    }

private:
    std::vector<std::string>& acts_;
};

void AddRoleActs(const TotalMatchStats& stats, RoleList role, ActList& acts) {
    switch (role) {
        case RoleList::Mayor:
            acts.AddIf(stats.directDezazExitAsMayor, "dmeam");
            acts.AddIf(stats.successfulVoteCancelAsMayor, "scvam");
            break;
        case RoleList::Detective:
            acts.AddCounted("dsi-", stats.detectiveInquiryCount, 3);
            // Needs exactly two: a third successful inquiry earns "dsi-c" but loses this act.
            acts.AddIf(stats.detectiveInquiryCount == inQuirableDezazCount, "aisad");
            break;
        // His shots are never counted, so the act for missing none is his in every match.
        case RoleList::Professional: acts.AddIf(true, "assap"); break;
        case RoleList::Bomber: acts.AddIf(stats.successfulBomber, "boir"); break;
        case RoleList::Magician: acts.AddCounted("mms-", stats.succesfulMagicingAsMagician, 5); break;
        case RoleList::Doctor: acts.AddCounted("dsh-", stats.doctorHealCount, 5); break;
        case RoleList::Psychiatrist: acts.AddCounted("mssap-", stats.dezazSilenceAsPsychiatrist, 2); break;
        case RoleList::Thessamar: acts.AddIf(stats.hasGuardianSacrificedHimself, "gs"); break;
        case RoleList::Tavrosk: acts.AddCounted("tvsw", stats.successfulTavroskAwakening, 2, '1'); break;
        case RoleList::Gunner: acts.AddIf(stats.hasGunnerGivenRealGunToCitizen, "gucs"); break;
        default: break;
    }
    // A second pass over the role, since the Bomber and the Magician earn this besides their own
    // act above. The count is that of the whole side, so all three get the same letter.
    if (role == RoleList::Brontick || role == RoleList::Bomber || role == RoleList::Magician)
        acts.AddCounted("ssam-", stats.successfulShotAsDezaz, 7);
}

}  // namespace

REFLECT(PlayerMatchStats, playerActs)
// As far as the match has come; the acts of its end are not among them.
REFLECT(TotalMatchStats, directDezazExitAsMayor, successfulVoteCancelAsMayor, hasGunnerGivenRealGunToCitizen,
        hasGuardianSacrificedHimself, successfulBomber, thessamarRevivedCitizen, succesfulMagicingAsMagician,
        successfulShotAsDezaz, dezazSilenceAsPsychiatrist, successfulTavroskAwakening, doctorHealCount,
        detectiveInquiryCount)

void TotalMatchStats::SetupPlayerMatchStats(std::vector<PlayerModel>& players) const {
    for (PlayerModel& player : players) {
        ActList acts(player);
        const int seat = player.GetId();
        // A player without a role model is handled as one who is not dezaz.
        if (player.playerRoleModel && player.playerRoleModel->Side() == TeamsideRole::Dezaz) {
            // The dezaz handshake has a single winner, hence a plain comparison where the other
            // wins search a list.
            acts.AddIf(seat == winInHandShakeAsDezaz, "wham");
            acts.AddIf(Contains(winInCleanSheetAsDezaz, seat), "wcsam");
        } else {
            acts.AddIf(Contains(winInHandShakeAsCitizen, seat), "whac");
            acts.AddIf(Contains(winInCleanSheetAsCitizen, seat), "wcsac");
        }
        // Comes after the win acts, which puts those first in the player's list.
        AddRoleActs(*this, player.GetRoleType(), acts);
    }
}

}  // namespace dezaz::classic
