/*
 * Marks seats with what is known of a player's role, by label colours, a cosmetic or a plate that
 * scales up. The functions hold no state of their own: they look up the seat's views through the
 * scene and do nothing at a seat that yields no view. The plates share one helper that sets text
 * and side before the animation starts, whether the whole role or just the side is revealed.
 */
#include "match/roles/RoleMarks.h"

#include "match/assets/AuthoredAssets.h"
#include "match/board/seats/PlayerRoleCosmeticView.h"
#include "match/board/seats/SeatLabels.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/panels/result/RevealedRoleView.h"
#include "match/phases/RoleMappings.h"

namespace dezaz::match {
namespace {

// Pairs a role with the setter that dresses the view for it. A role that is not listed here gets
// no cosmetic, and no view is created for it.
constexpr std::pair<RoleType, void (PlayerRoleCosmeticView::*)()> roleCosmetics[] = {
    {RoleType::Dravok, &PlayerRoleCosmeticView::SetPlayerRoleCosmeticAsDravok},
    {RoleType::Negotiator, &PlayerRoleCosmeticView::SetPlayerRoleCosmeticAsNegotiator},
    {RoleType::Trickster, &PlayerRoleCosmeticView::SetPlayerRoleCosmeticAsTrickster},
    {RoleType::NormalDezaz, &PlayerRoleCosmeticView::SetPlayerRoleCosmeticAsNormalDezaz},
    {RoleType::Wizard, &PlayerRoleCosmeticView::SetPlayerRoleCosmeticAsWizard},
};

Task<> ShowPlate(MatchScene& scene, RevealedRoleView& plate, const std::string& text, WinnerSide side) {
    plate.SetRoleText(text);
    // Without an asset for the side, the plate keeps the look it has and still shows its text and
    // animation.
    if (auto* look = scene.Assets<RevealedRoleCosmeticAssetContainer>().FindAsset(side))
        plate.SetRoleSideCosmetic(*look);
    return plate.playScaleUpAnimation();
}

}  // namespace

void ColourSeatByRole(MatchScene& scene, PlayerRoleDto player) {
    const bool isDezaz = IsDezaz(player.Role);
    // Leaves two cases for the choices below: whoever gets past this line and is not a Dezaz is
    // the Wizard.
    if (!isDezaz && player.Role != RoleType::Wizard) return;
    // Find colours a label that already exists; a missing one is skipped, and the name is still
    // tried when the number is absent.
    if (auto* number = scene.Get<Seats>().Find<PlayerNumberView>(player.PlayerId)) {
        isDezaz ? number->SetPlayerNumberIconAsDezaz() : number->SetPlayerNumberIconAsWizard();
    }
    if (auto* name = scene.Get<Seats>().Find<PlayerNameView>(player.PlayerId)) {
        isDezaz ? name->SetPlayerNameBackgroundAsDezaz() : name->SetPlayerNameBackgroundAsWizard();
    }
}

void PutOnRoleCosmetic(MatchScene& scene, PlayerRoleDto player) {
    for (const auto& [role, putOn] : roleCosmetics) {
        if (role != player.Role) continue;
        // Created after the role has matched, so that a role without a cosmetic leaves no empty
        // view at the seat.
        auto* cosmetic = scene.Get<Seats>().GetOrCreate<PlayerRoleCosmeticView>(player.PlayerId);
        if (!cosmetic) return;
        scene.Ui().RegisterViewToGetClean(GameplayState::HideRoleCosmeticViewsState, cosmetic);
        (cosmetic->*putOn)();
    }
}

// Uses Find so that no view is created merely to be hidden.
void TakeOffRoleCosmetic(MatchScene& scene, int playerId) {
    if (auto* cosmetic = scene.Get<Seats>().Find<PlayerRoleCosmeticView>(playerId)) cosmetic->HideRoleCosmetic();
}

// The caller gets the animation's task to wait for, or an empty one if the seat gives no plate.
Task<> RevealPlayerRole(MatchScene& scene, PlayerRoleDto player) {
    auto* plate = scene.Get<Seats>().GetOrCreate<RevealedRoleView>(player.PlayerId);
    return plate ? ShowRolePlate(scene, *plate, player.Role) : Task<>();
}

// Shows the side's name in place of the role. If the model already holds a role for this player,
// it returns before touching the plate, so a more exact text there is not replaced.
Task<> RevealPlayerAsDezaz(MatchScene& scene, int playerId) {
    // The game master already sees which of them he is.
    if (scene.Model().Read<PlayersRoleAttribute>().PlayerRoles.contains(playerId)) return {};
    auto* plate = scene.Get<Seats>().GetOrCreate<RevealedRoleView>(playerId);
    return plate ? ShowPlate(scene, *plate, "دزاز", WinnerSide::Dezaz) : Task<>();
}

Task<> ShowRolePlate(MatchScene& scene, RevealedRoleView& plate, RoleType role) {
    // Text and side are both derived from the same role, so the name and the look of the plate
    // agree.
    return ShowPlate(scene, plate, RoleMappings::GetRoleName(role), RoleMappings::GetSide(role));
}

}  // namespace dezaz::match
