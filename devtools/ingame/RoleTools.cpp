/*
 * Registers the panel operations that fake role, night and vote responses, so that a popup can be
 * opened without a server. AddRoleTools is the entry; it adds a few operations itself and then
 * calls one helper per group of roles. Nothing is sent at registration: an operation stores a
 * lambda, which builds its response from the typed arguments when it runs and passes it to Live or
 * Rejoin. Night operations also write a night part into the scene's model first, so their lambdas
 * hold a reference to the scene and must not outlive it.
 */
#include "devtools/ingame/DevTools.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/RoleResponses.h"
#include "match/link/contract/VoteResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;
using PartOne = NightPartOneAttribute;
using PartTwo = NightPartTwoAttribute;
using PartThree = NightPartThreeAttribute;

// A popup takes its countdown from the night part's window, which the server would have announced.
template <class NightPart, class T>
void LiveDuring(MatchScene& scene, T response) {
    // The window has to be in the model before the response goes out, because the popup that the
    // response opens reads its countdown from there. Swapped, it would find the window of an
    // earlier operation or none.
    scene.Model().Set(NightPart{{Now(), In(15)}});
    Live(std::move(response));
}

// T appears in no parameter, so callers must name it after the night part. The chosen players go
// into the nested first part of T, behind a part that is left empty; a response with another
// layout needs its own lambda, as DravokSixthSense has.
template <class NightPart, class T>
void AddNightPrompt(DevOptionRegistry& options, MatchScene& scene, std::string label, std::string parameterName) {
    options.Add(std::move(label), {std::move(parameterName)},
                [&scene](PlayerIds players) { LiveDuring<NightPart>(scene, T{{{}, players}}); });
}

// T is deduced when a notice is passed and must be named when the default is used, since a default
// argument deduces nothing. The lambda keeps its own copy of the notice and sends a fresh copy on
// each run, so the operation can be repeated.
template <class NightPart, class T>
void AddNightNotice(DevOptionRegistry& options, MatchScene& scene, std::string label, T notice = {}) {
    options.Add(std::move(label), {}, [&scene, notice] { LiveDuring<NightPart>(scene, notice); });
}

void AddDezazTools(DevOptionRegistry& options, MatchScene& scene) {
    // The lambda's parameters follow the order of the labels, while the response takes the sense
    // flag before the shot flag. With three plain bools a mix-up would still compile, so check
    // both orders when changing either.
    options.Add("DravokChooseNightFlow", {"canShot", "canSacrifice", "canTrade"},
                [&scene](bool canShoot, bool canSense, bool canTrade) {
                    LiveDuring<PartOne>(scene, DravokSelectAbilityResponse{{}, canSense, canShoot, canTrade});
                });
    AddNightPrompt<PartTwo, UseDravokShotAbilityResponse>(options, scene, "DravokShot", "selectablePlayers");
    options.Add("DravokSixthSense", {"selectablePlayers"}, [&scene](PlayerIds players) {
        using enum RoleType;
        // The roles are fixed; the panel asks for the players alone.
        const std::vector roles{Priest, Doctor, Citizen, Professional, Martyr, Wizard};
        LiveDuring<PartOne>(scene, UseDravokSixthSenseAbilityResponse{{{}, players}, roles});
    });

    options.Add("NegotiatorChooseNightFlow", {"canShot", "canTrade"}, [&scene](bool canShoot, bool canTrade) {
        // Here the trade flag goes first and the shot flag second, the reverse of the order in
        // which the panel asks for them.
        LiveDuring<PartOne>(scene, NegotiatorSelectAbilityResponse{{}, canTrade, canShoot});
    });
    const std::string players = "availablePlayers";
    AddNightPrompt<PartTwo, UseNegotiatorShotAbilityResponse>(options, scene, "NegotiatorShot", players);
    AddNightPrompt<PartTwo, UseNegotiatorNegotiationAbilityResponse>(options, scene, "NegotiatorNegotiateAbility",
                                                                     players);
    // The notice is passed with IsPositive set because a default one would not state success; its
    // type also supplies T.
    AddNightNotice<PartThree>(options, scene, "NegotiatorNegotiateSuccessPopup",
                              NegotiationResultForDezazTeamResponse{.IsPositive = true});
    AddNightNotice<PartThree, NegotiatedPlayerResponse>(options, scene, "SimpleCityConvertedToDezaz");

    AddNightPrompt<PartOne, UseLockAbilityResponse>(options, scene, "TricksterLockAbilityPresenter", players);
    AddNightPrompt<PartTwo, UseTricksterShotAbilityResponse>(options, scene, "TricksterShotAbilityPresenter", players);
    AddNightNotice<PartTwo, PlayerIsLockedFromUsingAbilityResponse>(options, scene, "TricksterLockedYourAbility");
    AddNightPrompt<PartTwo, UseNormalDezazShotAbilityResponse>(options, scene, "NormalDezazShotPopup", players);
}

void AddCitizenTools(DevOptionRegistry& options, MatchScene& scene) {
    AddNightPrompt<PartTwo, UseHealAbilityResponse>(options, scene, "DoctorHeal", "highlightedPlayersIds");
    AddNightPrompt<PartTwo, UseProfessionalAbilityResponse>(options, scene, "ProfessionalShot",
                                                            "highlightedPlayersIds");
    // The last argument is only the caption of the field. Whatever it says, AddNightPrompt reads
    // the input as PlayerIds.
    AddNightPrompt<PartTwo, UseResurrectionResponse>(options, scene, "PriestRevivePopup", "availablePriestRoles");
    AddNightNotice<PartThree, ResurrectPlayerResultResponse>(options, scene, "PriestReturnedYou");
    // AddMessage is not given the scene, so unlike the prompts around it this operation gets no
    // night window here.
    AddMessage<RevivedPlayerResultResponse>(options, "PriestReviveSomeoneAnnounce", "playerId");
    AddNightPrompt<PartTwo, UseMartyrInquiryResponse>(options, scene, "MartyrPopup", "availableAbilityIds");
    AddNightNotice<PartThree, InquiryResultResponse>(options, scene, "MartyrDeathPopup");
    AddMessage<MartyrInquiryResultResponse>(options, "MartyrRevealDezaz", "playerId");
}

void AddWizardTools(DevOptionRegistry& options) {
    // This response carries its own window, from Now() to In(20), so it needs neither LiveDuring
    // nor the scene.
    options.Add("WizardPopup", {"highlightedPlayersIds"},
                [](PlayerIds players) { Live(WizardSelectACurseResponse{{}, Now(), In(20), players}); });
    options.Add("WizardCrowMove", {"previousId", "nextPlayer"},
                [](int previous, int next) { Live(WizardCurseSelectionAnnounceResponse{{}, previous, next}); });
    AddMessage<RevealWizardAnnouncementResponse>(options, "RevealWizard", "playerId");
}

}  // namespace

void AddRoleTools(DevOptionRegistry& options, MatchScene& scene) {
    // The text becomes a role only when the operation runs. DevOptionsTest runs this one by its
    // label, with "Doctor" as the argument, so a new label has to be changed there too.
    options.Add("Distribute Role", {"roleType"},
                [](std::string role) { Live(RoleDistributionResponse{.Role = GetRoleTypeFromString(role)}); });
    options.Add("FaceOffNewRoleAnnouncement", {"newRole"},
                [](std::string role) { Live(NewRoleOverrideResponse{.NewRoleType = GetRoleTypeFromString(role)}); });
    // Builds the same response as the operation above but hands it to Rejoin, to try the path of a
    // player who comes back.
    options.Add("FaceOffNewRoleAnnouncementRejoinFlow", {"newRole"},
                [](std::string role) { Rejoin(NewRoleOverrideResponse{.NewRoleType = GetRoleTypeFromString(role)}); });
    options.Add("Prosecute Player", {"logicalId"},
                [](int defendant) { Live(VoteDefendantIndicatorResponse{.LastDefendantId = defendant}); });
    AddDezazTools(options, scene);
    AddCitizenTools(options, scene);
    AddWizardTools(options);
}

}  // namespace dezaz::devtools
