#pragma once

#include "classic/boards/PlayerInfoPresenter.h"
#include "classic/model/SeatMap.h"
#include "classic/ports/ICommonPort.h"

namespace dezaz::classic {

// How the boards report a selection to the match screen.
struct SelectionCallbacks {
    std::function<StepAnswer()> getData;
    Callback<NightActionState, TeamsideRole> openNightDialoguePopup;
    Callback<int /*seat*/, int /*serverId*/, RoleList> onReport;
    AnswerSender stopTimer;
    AnswerSender sendWithoutStopTimer;
    AnswerSender sendWithoutStopTimerForGunCarrier;
};

// The table: it seats a board for every player, the local one at the bottom, and finds them for everybody else.
// A negative id stands for the local player unless an operation says otherwise; an id without a board does nothing.
class PlayerInfoPresenterController final : public data::BasePresenter {
public:
    using Boards = std::vector<Ref<PlayerInfoPresenter>>;

    // Seating
    void Setup(GameModel& gameModel);
    // Before the players are introduced.
    void RegisterSendEmotionCallbacks(PlayerActions actions) { actions_ = std::move(actions); }
    // The boards are filled at once, and appear one after the other.
    void IntroducePlayers(const std::vector<PlayerModel>& players, int myId, Action doneAction);
    void RestoreData(int myId, const GameData& gameData, PlayerActions actions);
    // The numbers of the seat anchors, in seating order.
    static std::vector<int> LocatePlayers(int count);
    // A board for a popup or a card, which is no part of the table. Without a parent it is inactive.
    PlayerInfoPresenter& MakeCopy(const realtime::PlayerData& player, SceneObject* parent = nullptr) const;
    PlayerInfoPresenter& MakeCopy(int playerId, SceneObject* parent = nullptr) const;

    // Lookups. A watcher's own id gives the first board; before the introduction there is none.
    PlayerInfoPresenter* GetPlayerPresenter(int id) const;
    realtime::PlayerData GetPlayerData(int playerId) const;
    Sprite GetAvatar(int playerId) const;
    RoleList GetRoleList(int id) const;
    std::string GetRoleName(int id) const;
    int GetMyId() const { return myId; }
    bool AmIWatching() const;
    const Boards& GetAllPlayers() const { return playerPresenters; }
    const Boards& GetInGamePlayers() const { return inGamePlayerPresenters; }
    Seats GetAllPlayersIds() const;
    const Seats& GetAlreadyDead() const { return alreadyDead; }
    bool IsPlayerDead(int id) const { return Contains(alreadyDead, id); }

    // What the local player does
    void SendReact(const std::string& reactId) const { Call(actions_.reactCallback, reactId); }
    void RequestChallenge() const { Call(actions_.requestChallenge, myId, currentSpeakerId); }
    void AcceptChallenge(int getterId) const { Call(actions_.acceptChallenge, getterId, myId); }
    void SendEmote(int getterId, const std::string& name) const { Call(actions_.sendEmote, myId, getterId, name); }
    void SendRequestOpenGunCarrierAbility() const { Call(actions_.shotGunCarrier); }

    // Who is there
    Signal<int /*inGame*/, int /*seated*/> playersInGameChanged;
    void SetDeadPlayers(const Seats& exitPlayers);
    void SetRevivedPlayer(int revivedPlayer);
    void SetLeavePlayerActive(int leftPlayerId, bool state);
    // True brings all boards back; false shrinks away all but the listed ones and the local player's.
    void SetShowPlayers(bool state, const Seats& exceptList = {});

    // Selections
    void SetCallbacks(SelectionCallbacks callbacks) { selection_ = std::move(callbacks); }
    void ActivePlayers(const Seats& availablePlayers, Handover handover);
    void ResetAvailablePlayers() { currentAvailablePlayers.clear(); }
    void SetSelectorType(PlayerSelectorType type);
    void SetPlayerSelectionActive(bool state, bool setSelectorOff);
    // Nobody clears every ring.
    void UpdateSelectedPlayer(int playerId);
    void StopTimer(const StepAnswer& data, Handover handover);
    // In the order of the dialogue's buttons, then of its toggles.
    std::vector<DialogueCallbackModel> GetNightStateDoneActions(NightActionState state);

    // Speeches. Here nobody is nobody.
    void OnSpeakerChangeState(int speakerId, int nextSpeakerId, bool state, bool isMute);
    void SetNextSpeakerActive(int nextId);
    void ResetAllVoiceStateOptions();
    void CanMute(int id, bool state);
    void ResetExistTimers();
    void ShowReact(const std::string& react, int giverId);
    void SetAcceptChallenge(int acceptedPlayerId, bool state);
    void DeactivateAllEmoteOptions();
    void ActivateAllEmoteOptions();
    void SetAllLastRecievedEmoteIcons(const SeatMap<std::string>& emoteNames);

    // Emphasis
    void SetPlayerDim(int activePlayerId, bool state);
    void SetPlayerDim(const Seats& availablePlayers, bool state);
    void SetAllPlayerDim();
    void SetPlayersGlowActive(const Seats& availablePlayers, const Template& glow, bool state);
    void DeactivePlayersGlow();
    void SetScaleBig(bool isActive, int playerId);

    // Votes
    void SetVoteOptionsActive(int toBeVoted, int nextToBeVoted, bool state);
    void SetVoteNumberActive(int playerId, int voteNumber);
    void HideVoteNumbers();
    // Nobody lowers every hand.
    void SetupVotePresenter(int voter);
    void SetInDefencePlayers(const Seats& playerIds, bool state);
    void SetInDefencePlayers(bool state);
    void SetupRandomExitPopup(const Seats& equalVotes, int exitId, Action doneAction);

    // Marks. The silence takes `expired`, and the bomb nobody, for all boards in play.
    void SetSilencePlayerActive(int silencedId, bool state);
    void SetBombActive(int bombId, bool isActive);
    void SetHandshakeSelect(SelectorSelected pair, bool state);
    void ClearHandshakeSelect();
    void SetLastMoveFeaturesActivate(int id, bool state, OpCode feature);
    void ClearLastMoveFeatures();
    void ResetLastmoveData();
    void DeactiveFinalshotCard();

    // Roles
    void SetPublicRole(const Roles& playerRoles, bool isIntro);
    static TeamsideRole ShowAsSpecificSide(RoleList role, RoleList myRole);
    void SetPublicRoleForMurrovane();
    // The hats of the local player's own side; a citizen sees none.
    void SetHatsActive(bool state);
    void ShowRolePublic(int playerId, bool onlyTeamsidePresentation = false);
    void ShowPublicRoleForGod() { StartRoutine(RevealRoles({})); }
    void FinishGameState(Action showContinueButton);

    // The game master
    void ShowTableToGod();
    void GodSelect(int playerId);
    void GodResetSelect();
    Signal<int> godTargetChosen;

private:
    REFLECTED(PlayerInfoPresenterController)

    template <class Operation, class... Arguments>
    void On(int id, Operation operation, const Arguments&... arguments) const {
        if (PlayerInfoPresenter* board = GetPlayerPresenter(id)) (board->*operation)(arguments...);
    }
    void Seat(const realtime::PlayerData& player, int anchor);
    void CountPlayers();
    Routine PlacePlayers(Action doneAction);
    Routine RevealRoles(Action showContinueButton);
    std::function<bool(int)> MayReturn() const;

    Ref<SceneObject> mainParent;
    std::vector<PlayerTransformSide> playerTransforms;

    Ref<GameModel> gameModel_;
    std::shared_ptr<const InGameStaticConfigs> inGameStaticConfigs;
    // By seat.
    Boards playerPresenters;
    Boards inGamePlayerPresenters;
    Boards currentAvailablePlayers;
    Seats inDefencePlayerIds;
    Seats alreadyDead;
    PlayerActions actions_;
    SelectionCallbacks selection_;
    int myId = 0;
    int currentSpeakerId = nobody;
};

}  // namespace dezaz::classic
