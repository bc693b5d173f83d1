/*
 * Lets the game master act on a selected player, and turns each confirmed choice into a request to
 * the server. A granted permission fills the panel for the default target and lets the selector
 * change it; each change rebuilds what depends on the player. A choice goes from the panel through
 * AskToConfirm to Send. Speech reservation runs beside this, without a target. Revoking disables
 * the controls but leaves the panel in place for the next grant.
 */
#include "match/gamemaster/GameMasterAbilityPresenter.h"

#include "engine/base/Bind.h"
#include "engine/base/Strings.h"
#include "engine/templates/Instantiate.h"
#include "match/board/footer/GameMasterFooterView.h"
#include "match/board/seats/PlayerVisualViewFactory.h"
#include "match/board/seats/Seats.h"
#include "match/board/votes/PlayerSelectors.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/bootstrap/MatchScene.h"
#include "match/gamemaster/AbilityButtonView.h"
#include "match/gamemaster/SpeechAbilityView.h"
#include "match/link/Handlers.h"
#include "match/link/api/GameServer.h"
#include "match/link/contract/GameMasterRequests.h"
#include "match/link/contract/GameMasterResponses.h"
#include "match/panels/dialogs/MessageDialogBuilder.h"
#include "match/panels/dialogs/ToastViewManager.h"
#include "match/phases/RoleMappings.h"

namespace dezaz::match {
namespace {

struct AbilityQuestion {
    const char* title;
    // With the player's number and role.
    const char* message;
};

// In the order of GameMasterAbility.
constexpr AbilityQuestion abilityQuestions[] = {
    {"رد کردن", "آیا مطمئن به رد کردن نوبت بازیکن شماره {} در نقش {} هستید؟"},
    {"اخطار", "آیا مطمئن به دادن اخطار خصوصی به بازیکن شماره {} در نقش {} هستید؟"},
    {"اخطار", "آیا مطمئن به دادن اخطار عمومی بازیکن شماره {} در نقش {} هستید؟"},
    {"حق رای", "آیا مطمئن به گرفتن حق رای بازیکن شماره {} در نقش {} هستید؟"},
    {"اخراج", "آیا مطمئن هستید به اخراج شدن در لحظه بازیکن شماره {} در نقش {} هستید؟"},
    {"اخراج", "آیا مطمئن هستید به اخراج شدن در ابتدای روز بعد بازیکن شماره {} در نقش {} هستید؟"},
};

}  // namespace

void GameMasterAbilityPresenter::Listen(Handlers& handlers) {
    // Both serves live and caught-up messages alike, so the panel also comes back to the right
    // state after a replay. The last two answers switch the speech option between reserving and
    // cancelling.
    handlers.Both<GameMasterActionPermissionGrantedResponse>(&GameMasterAbilityPresenter::Grant)
        .Both<GameMasterActionsPermissionRevokeResponse>(&GameMasterAbilityPresenter::Revoke)
        .Both<GameMasterReservedChallengeSpeakingResponse>(
            [this] { Panel().speech->ShowMasterCancelSpeechReservation(); })
        .Both<GameMasterRevokedChallengeSpeakingResponse>([this] { Panel().speech->ShowMasterSpeechReservation(); });
}

GameMasterAbilityPanelView& GameMasterAbilityPresenter::Panel() {
    // Created on first use by whichever message comes first, then kept, so callers never need to
    // check for it.
    if (!panel_)
        panel_ = Instantiate<GameMasterAbilityPanelView>(
            scene.Get<GameMasterFooterView>().GetViewPlacementForAbilityPanel());
    return *panel_;
}

void GameMasterAbilityPresenter::Grant(const GameMasterActionPermissionGrantedResponse& permission) {
    SetupGameMasterAbilityPanel(permission.DefaultSelectedTarget);
    // This needs no target, so it is set up even if the default one was turned down above.
    SetupSpeechReservationOption();
    auto& selector = scene.Get<GameMasterPlayerSelectorViewManager>();
    selector.EnableSelection();
    selector.OnPlayerSelectionChanged.Connect(this, &GameMasterAbilityPresenter::SetupGameMasterAbilityPanel);
}

void GameMasterAbilityPresenter::Revoke() {
    for (const auto& control : {Panel().kick, Panel().skip, Panel().revokeVote, Panel().warning})
        control->SetEnabled(false);
    Panel().speech->ShowMasterSpeechReservation();
    Panel().speech->SetEnabled(false);
}

void GameMasterAbilityPresenter::SetupGameMasterAbilityPanel(int selectedPlayer) {
    const Seats& seats = scene.Get<Seats>();
    // The game master cannot pick himself or an empty seat; the panel then stays as it was.
    if (selectedPlayer == seats.Me() || !seats.IsSeated(selectedPlayer)) return;
    GameMasterAbilityPanelView& panel = Panel();
    // A card of his own, so that a frame which loads late cannot land on the next player.
    if (std::exchange(playerOnCard_, selectedPlayer) != selectedPlayer) {
        // The card is rebuilt only when the player changes. The initial -1 matches no seat, so
        // even player 0 gets a card the first time.
        if (card_) card_->GetObject().Destroy();
        card_ = &scene.Get<PlayerVisualViewFactory>().CreatePlayerCard(selectedPlayer, *panel.playerVisualContainer);
    }
    // Replaced on every selection so that the buttons act on the player now shown. The id is
    // captured by value, so a dialog already open keeps the player it named.
    panel.onChosen =
        Bind(this, [this, selectedPlayer](GameMasterAbility ability) { AskToConfirm(ability, selectedPlayer); });
    for (const auto& control : {panel.kick, panel.skip, panel.revokeVote, panel.warning}) {
        // Skipping depends on whose turn it is; the other three are open for any accepted target.
        control->SetEnabled(control != panel.skip || CanSkipCurrentSpeaker(selectedPlayer));
        scene.Ui().RegisterViewToGetClean(GameplayState::GameMasterActionPermissionGrantedState, control.Get());
    }
    scene.Get<GameMasterFooterView>().ShowAbilityMode();
}

void GameMasterAbilityPresenter::SetupSpeechReservationOption() {
    // The toast tells the user to hold the button for 2 seconds. That number is plain text, so it
    // has to be kept in step with the view's hold time.
    const auto hint = [this] {
        scene.Get<ToastViewManager>().Show("برای رزرو یا لغو صحبت این دکمه را 2 ثانیه نگه دارید.", 1);
    };
    SpeechAbilityView& speech = *Panel().speech;
    speech.SetEnabled(true);
    // These only send the request; Listen switches the option when the server's answer arrives.
    speech.Setup(Bind(this, [this] { scene.Send(GameMasterReserveChallengeSpeakingRequest{}); }),
                 Bind(this, [this] { scene.Send(GameMasterRevokeChallengeSpeakingRequest{}); }), Bind(this, hint));
    speech.ShowMasterSpeechReservation();
    scene.Ui().RegisterViewToGetClean(GameplayState::GameMasterActionPermissionGrantedState, &speech);
}

bool GameMasterAbilityPresenter::CanSkipCurrentSpeaker(int selectedPlayer) const {
    // During a vote any selected player will do; at other times only the one who is speaking.
    return scene.Model().Read<VotingStateAttribute>().IsVotingState ||
           scene.Model().Read<DaySpeakingAttribute>().CurrentSpeakerId == selectedPlayer;
}

void GameMasterAbilityPresenter::AskToConfirm(GameMasterAbility ability, int playerId) {
    // The enum value is the index, so a new or moved ability needs its question at the same place
    // in the array.
    const auto& [title, message] = abilityQuestions[static_cast<int>(ability)];
    const auto& roles = scene.Model().Read<PlayersRoleAttribute>().PlayerRoles;
    // A player whose role is not known yet gets an empty name, where at() alone would throw.
    const std::string role = roles.contains(playerId) ? RoleMappings::GetRoleName(roles.at(playerId)) : "";
    MessageDialogBuilder(scene)
        .SetTitle(title)
        .SetMessage(Format(message, PersianNumber(playerId + 1), role))
        .SetButtonsLayout(ButtonsLayoutStyle::Vertical)
        .AddMessageDialogButton(
            {"تایید", ButtonAssetIdentifier::Green, Bind(this, [=, this] { Send(ability, playerId); })})
        .AddMessageDialogButton({"انصراف", ButtonAssetIdentifier::Red})
        .SetCanForceClose(true)
        .Build()
        .Show();
}

Task<> GameMasterAbilityPresenter::Send(GameMasterAbility ability, int playerId) {
    using enum GameMasterAbility;
    switch (ability) {
        // The skip request names no player, unlike the others.
        case Skip: return scene.Send(GameMasterSkipTurnRequest{});
        case PrivateWarning: return scene.Send(GameMasterPrivateWarningRequest{{}, playerId});
        case PublicWarning: return scene.Send(GameMasterPublicWarningRequest{{}, playerId});
        case RevokeVote: return scene.Send(GameMasterRevokeVotePermissionRequest{{}, playerId});
        case DirectKick: return scene.Send(GameMasterInstantEliminationRequest{{}, playerId});
        case KickInNextMorning: return scene.Send(GameMasterNightEliminationRequest{{}, playerId});
    }
    return {};
}

}  // namespace dezaz::match
