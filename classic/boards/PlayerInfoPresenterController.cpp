// Seating, lookups and selections.

#include "classic/boards/PlayerInfoPresenterController.h"

#include "classic/model/GameModel.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(PlayerTransformSide, transform, front, side, boardRelatedPosition)
REFLECT(PlayerInfoPresenterController, Base(Component), mainParent, playerTransforms)

void PlayerInfoPresenterController::Setup(GameModel& gameModel) {
    // The model is kept by pointer and has to outlive its use here. Seating and copying read the
    // configs stored below, so this call comes first.
    gameModel_ = &gameModel;
    inGameStaticConfigs = gameModel.Config().inGameStaticConfigs;
    myId = gameModel.playerController.myId;
}

// Anchor 0 is at the bottom, and anchor 6, opposite it, is the game master's.
std::vector<int> PlayerInfoPresenterController::LocatePlayers(int count) {
    // Entry i is the anchor of the player i seats after the one at the bottom. The list for 12 is
    // the list for 11 with anchor 6 added at the end. A single player needs only the default.
    switch (count) {
        case 2: return {0, 5};
        case 3: return {0, 2, 5};
        case 4: return {0, 3, 5, 8};
        case 5: return {0, 2, 4, 6, 8};
        case 6: return {0, 2, 3, 5, 7, 8};
        case 7: return {0, 1, 2, 3, 6, 7, 8};
        case 8: return {0, 1, 2, 3, 5, 6, 7, 8};
        case 9: return {0, 1, 2, 3, 4, 6, 7, 8, 9};
        case 10: return {0, 1, 2, 3, 4, 5, 6, 7, 8, 9};
        case 11: return {0, 1, 2, 3, 4, 5, 7, 8, 9, 10, 11};
        case 12: return {0, 1, 2, 3, 4, 5, 7, 8, 9, 10, 11, 6};
        default: return {0};
    }
}

void PlayerInfoPresenterController::IntroducePlayers(const std::vector<PlayerModel>& players, int localId,
                                                     Action doneAction) {
    // A placement still running would walk over the boards destroyed next, so it stops first.
    StopAllRoutines();
    for (const auto& board : std::exchange(playerPresenters, {})) board->GetObject().Destroy();
    myId = localId;
    alreadyDead.clear();
    currentAvailablePlayers.clear();

    const int count = static_cast<int>(players.size());
    const int around = std::min(count, gameMasterSeat);
    // A watcher or the game master has no place around the table, so seat 0 takes the bottom for
    // them.
    const int atBottom = myId < around ? myId : 0;
    const std::vector<int> anchors = LocatePlayers(count);
    // Turns the table until the local player is at the bottom; adding around keeps the remainder
    // from going negative. With 5 players and myId 3, seat 3 gets entry 0 (anchor 0), seat 4 entry
    // 1 (anchor 2) and seat 0 entry 2 (anchor 4).
    for (int id = 0; id < count; ++id)
        Seat(players[id].playerData, anchors.at(id < around ? (id - atBottom + around) % around : id));
    if (count > gameMasterSeat) playerPresenters[gameMasterSeat]->SetGodUIText();
    // This list loses the dead and regains the revived, while playerPresenters keeps each board at
    // the index of its seat.
    inGamePlayerPresenters = playerPresenters;
    CountPlayers();
    StartRoutine(PlacePlayers(std::move(doneAction)));
}

void PlayerInfoPresenterController::Seat(const realtime::PlayerData& player, int anchor) {
    using Self = PlayerInfoPresenterController;
    const PlayerTransformSide& seat = playerTransforms.at(anchor);
    auto& board = *Instantiate<PlayerInfoPresenter>(mainParent);
    board.SetActive(false);
    board.GetObject().SetName(Format("board{}", player.userId + 1));
    board.GetTransform().SetAnchoredPosition(seat.transform->GetTransform().AnchoredPosition());
    // onReport is copied from selection_ now, so it has to be set before seating, whereas
    // StopTimer reads selection_ at each tap.
    board.Setup(inGameStaticConfigs, player,
                {.side = seat,
                 .isThisMe = player.userId == myId,
                 .callbacks = {.stopTimer = Bind(this, &Self::StopTimer),
                               .onReport = selection_.onReport,
                               .acceptChallenge = Bind(this, &Self::AcceptChallenge),
                               .sendEmote = Bind(this, &Self::SendEmote),
                               .godSelect = Bind(this, &Self::GodSelect),
                               .mayReturn = MayReturn()}});
    board.AddMatchOptions();
    playerPresenters.push_back(&board);
}

std::function<bool(int)> PlayerInfoPresenterController::MayReturn() const {
    // The function holds the model and not this controller, and looks at thessamarInfo each time
    // it is asked, so a board made early still gets the current answer. Without a model the answer
    // is no.
    return [model = gameModel_](int id) {
        return model && !model->thessamarInfo.isAbilityUsed && !model->thessamarInfo.IsUnavailablePlayer(id);
    };
}

Routine PlayerInfoPresenterController::PlacePlayers(Action doneAction) {
    // The boards appear a quarter of a second apart, so 8 of them take 2 seconds. The game master
    // does not see his own board.
    for (const Ref<PlayerInfoPresenter>& board : playerPresenters) {
        co_await Seconds(0.25);
        board->SetActive(myId != gameMasterSeat || board->GetId() != gameMasterSeat);
        board->AdjustLocation();
    }
    Call(doneAction);
}

void PlayerInfoPresenterController::RestoreData(int localId, const GameData& gameData, PlayerActions actions) {
    const PlayerControllerData& table = gameData.playerData;
    RegisterSendEmotionCallbacks(std::move(actions));
    // Seating replaces the boards and clears the list of the dead, so the marks have to come after
    // it.
    IntroducePlayers(gameModel_->playerController.players, localId, {});
    if (gameData.gameState != GameStates::StartGame) SetPublicRole(gameData.partyCardData.shuffledRoleCards, false);
    // SetDead removes the leave mark, so these go on first, and a player who is both offline and
    // newly marked dead shows only his death.
    for (const int id : table.offlinesId) SetLeavePlayerActive(id, true);
    SetDeadPlayers(table.spectatorsId);
    SetBombActive(table.bombId, table.bombId >= 0);
    SetInDefencePlayers(table.inDefensePlayerIds, true);
    for (const int id : table.exposedRolePlayers) ShowRolePublic(id);
    const int exposedDezaz = gameModel_->quillardStatus.exposedDezaz;
    if (exposedDezaz != nobody) ShowRolePublic(exposedDezaz, /*onlyTeamsidePresentation=*/true);
}

PlayerInfoPresenter& PlayerInfoPresenterController::MakeCopy(const realtime::PlayerData& player,
                                                             SceneObject* parent) const {
    auto& copy = *Instantiate<PlayerInfoPresenter>(parent);
    // Without a parent the copy stays hidden. It has no seat and joins no list here, and mayReturn
    // is its one callback, so that its death picks between ghost and cross as at the table.
    copy.SetActive(parent != nullptr);
    copy.Setup(inGameStaticConfigs, player, {.callbacks = {.mayReturn = MayReturn()}});
    return copy;
}

PlayerInfoPresenter& PlayerInfoPresenterController::MakeCopy(int playerId, SceneObject* parent) const {
    return MakeCopy(GetPlayerData(playerId), parent);
}

PlayerInfoPresenter* PlayerInfoPresenterController::GetPlayerPresenter(int id) const {
    if (playerPresenters.empty()) return nullptr;
    // A negative id means the local player. An id past the end, which may be a watcher's own,
    // falls back to board 0.
    if (id < 0) id = myId;
    return playerPresenters[id >= 0 && id < std::ssize(playerPresenters) ? id : 0].Get();
}

realtime::PlayerData PlayerInfoPresenterController::GetPlayerData(int playerId) const {
    const PlayerInfoPresenter* board = GetPlayerPresenter(playerId);
    return board ? board->GetPlayerData() : realtime::PlayerData();
}

Sprite PlayerInfoPresenterController::GetAvatar(int playerId) const {
    const PlayerInfoPresenter* board = GetPlayerPresenter(playerId);
    return board ? board->GetAvatar() : Sprite();
}

// Has no fallback, unlike GetPlayerPresenter: an unknown seat gives Default and not the role of
// somebody else.
RoleList PlayerInfoPresenterController::GetRoleList(int id) const {
    return id >= 0 && id < std::ssize(playerPresenters) ? playerPresenters[id]->GetMyRole() : RoleList::Default;
}

std::string PlayerInfoPresenterController::GetRoleName(int id) const {
    return PresenterUtility::TranslateRoleToPersian(GetRoleList(id));
}

bool PlayerInfoPresenterController::AmIWatching() const {
    return myId >= gameModel_->playerCount;
}

Seats PlayerInfoPresenterController::GetAllPlayersIds() const {
    Seats ids;
    for (const auto& board : playerPresenters) ids.push_back(board->GetId());
    return ids;
}

void PlayerInfoPresenterController::SetDeadPlayers(const Seats& exitPlayers) {
    for (const int id : exitPlayers) {
        // Players already dead are skipped, because a second entry in alreadyDead would lower the
        // count twice. The list may therefore name earlier deaths again.
        if (id < 0 || id >= std::ssize(playerPresenters) || IsPlayerDead(id)) continue;
        alreadyDead.push_back(id);
        playerPresenters[id]->SetDead(true, /*showOnTable=*/true);
        playerPresenters[id]->SetSilenceActive(false);
        playerPresenters[id]->SetBombActive(false);
        RemoveFirst(inGamePlayerPresenters, playerPresenters[id]);
    }
    CountPlayers();
}

void PlayerInfoPresenterController::SetRevivedPlayer(int revivedPlayer) {
    if (!RemoveFirst(alreadyDead, revivedPlayer)) return;
    playerPresenters[revivedPlayer]->SetDead(false, /*showOnTable=*/true);
    inGamePlayerPresenters.push_back(playerPresenters[revivedPlayer]);
    CountPlayers();
}

// The game master is none of them.
void PlayerInfoPresenterController::CountPlayers() {
    const int seated = std::min(static_cast<int>(playerPresenters.size()), gameMasterSeat);
    playersInGameChanged.Emit(seated - static_cast<int>(alreadyDead.size()), seated);
}

void PlayerInfoPresenterController::SetLeavePlayerActive(int leftPlayerId, bool state) {
    if (leftPlayerId >= 0 && leftPlayerId < std::ssize(playerPresenters))
        playerPresenters[leftPlayerId]->SetLeaveActive(state);
}

void PlayerInfoPresenterController::SetShowPlayers(bool state, const Seats& exceptList) {
    for (const auto& board : inGamePlayerPresenters) {
        // Hiding spares the local player and the exceptions; showing resizes everyone still in the
        // game, spared or not.
        if (!state && (board->GetId() == myId || Contains(exceptList, board->GetId()))) continue;
        board->SetScale(state ? PlayerInfoPresenter::mainScale : 0, 1, Ease::InOutQuad);
    }
}

void PlayerInfoPresenterController::ActivePlayers(const Seats& availablePlayers, Handover handover) {
    currentAvailablePlayers.clear();
    for (const int id : availablePlayers) {
        if (id < 0 || id >= std::ssize(playerPresenters)) continue;
        currentAvailablePlayers.push_back(playerPresenters[id]);
        playerPresenters[id]->ActiveSelector(handover);
    }
}

void PlayerInfoPresenterController::SetSelectorType(PlayerSelectorType type) {
    for (const auto& board : currentAvailablePlayers)
        board->SetSelectorType(inGameStaticConfigs->GetSelectorSprite(type));
}

void PlayerInfoPresenterController::SetPlayerSelectionActive(bool state, bool setSelectorOff) {
    // Goes over the whole table and not just the current candidates, so it also closes boards
    // opened for an earlier step.
    for (const auto& board : playerPresenters) board->SetPlayerSelectionActive(state, setSelectorOff);
}

void PlayerInfoPresenterController::UpdateSelectedPlayer(int playerId) {
    for (const auto& board : currentAvailablePlayers) {
        if (board->GetId() != playerId) board->DeactivateSelected();
    }
}

void PlayerInfoPresenterController::StopTimer(const StepAnswer& data, Handover handover) {
    // An int is taken as a seat, and the other candidates lose their marks before the answer is
    // passed on; other kinds of answer leave the boards alone.
    if (const int* id = std::get_if<int>(&data)) UpdateSelectedPlayer(*id);
    Call(selection_.stopTimer, data, handover);
}

// The order of the actions is fixed for each state. Some states repeat an answer, as
// DezazAbilities does with -1, -2, -1, so an entry is told by its position.
std::vector<DialogueCallbackModel> PlayerInfoPresenterController::GetNightStateDoneActions(NightActionState state) {
    const auto button = [](const AnswerSender& sender, StepAnswer data, Handover handover) {
        // Captured by value, since the action outlives this call; it keeps the sender as it was
        // when the list was made.
        return DialogueCallbackModel{[=] { Call(sender, data, handover); }};
    };
    const auto confirmBy = [&](const AnswerSender& sender) {
        // The action's own answer is empty, and getData goes along as the model's second member.
        return DialogueCallbackModel{button(sender, {}, Handover::AtOnce).action, selection_.getData};
    };
    const auto send = [&](StepAnswer data) { return button(selection_.sendWithoutStopTimer, data, Handover::AtOnce); };
    // Uses the same sender as send, but with the handover AtTimeout instead of AtOnce.
    const auto keep = [&](int code) { return button(selection_.sendWithoutStopTimer, code, Handover::AtTimeout); };
    const auto open = [&](NightActionState other) {
        // Sends no answer and only switches dialogues, which is how MayorDecision and MayorConfirm
        // lead to each other.
        return DialogueCallbackModel{[other, openDialogue = selection_.openNightDialoguePopup] {
            Call(openDialogue, other, TeamsideRole::Citizen);
        }};
    };
    const DialogueCallbackModel confirm = confirmBy(selection_.sendWithoutStopTimer);
    const AnswerSender& gun = selection_.sendWithoutStopTimerForGunCarrier;

    using enum NightActionState;
    switch (state) {
        case Psychiatrist:
        case Professional:
        case FinalVote:
        case Pemberlow:
        case Thessamar: return {confirm, send(nobody)};
        case Diehard: return {send(true), send(false)};
        case MayorDecision: return {keep(-2), open(MayorConfirm), keep(-1)};
        case MayorConfirm: return {confirm, open(MayorDecision)};
        case DrHalvenorShot: return {confirmBy(selection_.stopTimer)};
        case DezazAbilities: return {send(-1), send(-2), send(-1)};
        case Bomber: return {confirm, send(-1), send(1), send(2), send(3), send(4)};
        case GunnerBulletsType: return {send({}), send({}), send(0), send(1)};
        case Guardian: return {send(-1), send(-2)};
        case GunCarrierShotAbility: return {confirmBy(gun), button(gun, nobody, Handover::AtOnce)};
        case PemberlowAbilities: return {send(-1), send(-3)};
        case DezazAndPemberlowAbilities: return {keep(-1), send(-2), keep(-3)};
        case DezazShotAbilities: return {send(-1), send(-1), send(-1)};
        case DezazShotAndNegotiationAbilities: return {keep(-1), keep(-1), keep(-3)};
        default: return {confirm};
    }
}

}  // namespace dezaz::classic
