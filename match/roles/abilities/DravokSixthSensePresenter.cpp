/*
 * Runs an ability in two steps: a target prompt, then a popup of roles to guess for the confirmed
 * seat. The roles are filtered when the prompt arrives and travel in the callback to the second
 * step. Target and role then go out together in one request. TargetPrompt keeps track of the first
 * popup, while the second is tracked here.
 */
#include "match/roles/abilities/DravokSixthSensePresenter.h"

#include "engine/base/Lists.h"
#include "match/link/contract/AbilityRequests.h"
#include "match/panels/dialogs/ToastViewManager.h"

namespace dezaz::match {

void DravokSixthSensePresenter::Listen(Handlers& handlers) {
    OnPrompt<UseDravokSixthSenseAbilityResponse>(handlers, &DravokSixthSensePresenter::Show);
}

void DravokSixthSensePresenter::Show(const UseDravokSixthSenseAbilityResponse& prompt) {
    // TargetPrompt does not know of the guess popup, so one left from an earlier prompt has to be
    // closed here.
    if (guessRolePopupView_) guessRolePopupView_->ClosePopup();
    const auto askForRole = [this, roles = GenerateRolesToGuess(prompt.AvailableRoles)](int target) {
        AskForRole(target, roles);
    };
    GameplayPopupView& popup = scene.Get<TargetPrompt>().Open({.popup = Popup::DravokSixthSensePopup,
                                                               .indicator = Mark::SixthSense,
                                                               .availablePlayers = prompt.AvailablePlayers,
                                                               .window = WindowOf(NightPartOneState),
                                                               .onConfirm = Bind(this, askForRole)});
    // TargetPrompt has already opened this popup, so it is only registered here; going through
    // Open would call OpenPopup a second time.
    scene.Ui().RegisterViewToGetClean(NightPartOneState, &popup);
}

void DravokSixthSensePresenter::AskForRole(int target, std::vector<RoleType> roles) {
    // A dialog without buttons would cover the table until the night goes on.
    if (roles.empty()) return scene.Get<ToastViewManager>().Show("نقشی برای حدس زدن نمانده است.", 3);
    const auto guess = [this, target](RoleType role) {
        Acknowledge(scene.Send(SixthSenseAbilityRequest{{{}, target}, role}), typeid(SixthSenseAbilityRequest), target,
                    Sound::ConfirmOfSelectionSoundAsset);
    };
    GameplayPopupView& popup = scene.Get<GameplayPopupViewFactory>().CreateGuessRolePopup(
        {.message = Format("نقش بازیکن {0} رو حدس بزن!", SeatNumber(target)),
         .roles = std::move(roles),
         .onGuess = Bind(this, guess),
         .window = WindowOf(NightPartOneState)});
    guessRolePopupView_ = &Open(popup, NightPartOneState);
}

// Keeps the prompt's order. If the prompt lists doctor, priest, doctor, martyr and the match has
// only doctor and martyr, the result is doctor, martyr.
std::vector<RoleType> DravokSixthSensePresenter::GenerateRolesToGuess(
    const std::vector<RoleType>& guessableRoles) const {
    const std::vector<RoleType> inMatch = Model().Read<MatchAvailableRolesAttribute>().DistinctRoles();
    std::vector<RoleType> roles;
    for (RoleType role : guessableRoles) {
        if (Contains(inMatch, role) && !Contains(roles, role)) roles.push_back(role);
    }
    return roles;
}

}  // namespace dezaz::match
