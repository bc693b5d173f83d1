/*
 * Builds the deck of a match and turns its cards into role objects. HandleRoles expands the counts
 * into a list of cards, ShuffleAvailableRoles returns a copy in dealing order, and
 * SetShuffledRoles stores the deck that InstantiateRole later reads by seat. One table ties a role
 * to its class, so what CanBeDealt answers and what CreateRoleModel can build cannot drift apart.
 */
#include "classic/roles/RoleController.h"

#include "classic/model/GameModel.h"
#include "classic/roles/CitizenRoles.h"
#include "classic/roles/DezazRoles.h"
#include "classic/roles/IndependentRoles.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"

namespace dezaz::classic {
namespace {

template <class Role>
RoleModel* MakeRole(GameModel& gameModel, RoleList type) {
    // The bare pointer has no owner until CreateRoleModel wraps it.
    return new Role(gameModel, type);
}

struct RoleClass {
    RoleList type;
    RoleModel* (*make)(GameModel&, RoleList);
    int nightActionsCount;
};

// A role missing here cannot be dealt. Several types may share a class: both NormalCitizen cards
// make a NormalCitizenRole and are told apart by the type passed in.
constexpr RoleClass roleClasses[] = {
    {RoleList::Mayor, MakeRole<MayorRole>, 0},
    {RoleList::Bomber, MakeRole<BomberRole>, 1},
    {RoleList::DieHard, MakeRole<DieHardRole>, 1},
    {RoleList::Brontick, MakeRole<DravokRole>, 0},
    {RoleList::NormalCitizen1, MakeRole<NormalCitizenRole>, 0},
    {RoleList::Doctor, MakeRole<DoctorRole>, 1},
    {RoleList::Magician, MakeRole<MagicianRole>, 2},
    {RoleList::Detective, MakeRole<DetectiveRole>, 1},
    {RoleList::Professional, MakeRole<ProfessionalRole>, 1},
    {RoleList::Psychiatrist, MakeRole<PsychiatristRole>, 1},
    {RoleList::TempDezaz, MakeRole<TempDezazRole>, 0},
    {RoleList::Kestrune, MakeRole<KestruneRole>, 0},
    {RoleList::Thessamar, MakeRole<ThessamarRole>, 0},
    {RoleList::Tavrosk, MakeRole<TavroskRole>, 0},
    {RoleList::Gunner, MakeRole<GunnerRole>, 1},
    {RoleList::NormalCitizen2, MakeRole<NormalCitizenRole>, 0},
    {RoleList::Pemberlow, MakeRole<PemberlowRole>, 0},
    {RoleList::NormalDezaz, MakeRole<NormalDezazRole>, 0},
    {RoleList::Quillard, MakeRole<QuillardRole>, 0},
    {RoleList::Murrovane, MakeRole<MurrovaneRole>, 0},
    {RoleList::God, MakeRole<GodRole>, 0},
};

const RoleClass* FindRoleClass(RoleList role) {
    for (const RoleClass& entry : roleClasses) {
        if (entry.type == role) return &entry;
    }
    return nullptr;
}

}  // namespace

bool CanBeDealt(RoleList role) {
    return FindRoleClass(role) != nullptr;
}

void RoleController::HandleRoles(const PlayerCountList& partyCountData) {
    shouldShuffle_ = partyCountData.shouldShuffle;
    availableRolesInGame_.clear();
    for (const auto& [role, count] : partyCountData.roleCountData) {
        // A count of 2 adds two cards side by side; 0 or less adds none.
        for (int card = 0; card < count; ++card) availableRolesInGame_.push_back(role);
    }
}

Roles RoleController::ShuffleAvailableRoles() const {
    // Shuffling a copy keeps the stored cards in the order of their counts.
    Roles deck = availableRolesInGame_;
    if (shouldShuffle_) Random::Shuffle(deck);
    return deck;
}

void RoleController::SetShuffledRoles(Roles playerRoles) {
    // A God dealt elsewhere moves to the end: {God, Mayor, Bomber} becomes {Mayor, Bomber, God}.
    RemoveFirst(playerRoles, RoleList::God);
    playerRoles.push_back(RoleList::God);
    shuffledRoleCards_ = std::move(playerRoles);
}

void RoleController::ChangeShuffleList(int playerId, RoleList newRole) {
    Expect(playerId >= 0 && playerId < std::ssize(shuffledRoleCards_), "Index is out of range.");
    shuffledRoleCards_[playerId] = newRole;
}

Roles RoleController::GetRoleTypes() const {
    Roles roles;
    // Asks the seats and not the deck, since a seat's role can change after the deal.
    for (const PlayerModel& player : gameModel_.playerController.players) roles.push_back(player.GetRoleType());
    return roles;
}

std::shared_ptr<RoleModel> RoleController::InstantiateRole(int playerIndex) const {
    return CreateRoleModel(shuffledRoleCards_.at(playerIndex));
}

std::shared_ptr<RoleModel> RoleController::CreateRoleModel(RoleList playerRole) const {
    const RoleClass* roleClass = FindRoleClass(playerRole);
    Expect(roleClass, "Unsupported role: {}", EnumName(playerRole));
    std::shared_ptr<RoleModel> role(roleClass->make(gameModel_, playerRole));
    // Set here because the constructors take only the model and the type.
    role->nightActionsCount = roleClass->nightActionsCount;
    return role;
}

}  // namespace dezaz::classic
