#pragma once

#include "classic/commands/OpCode.h"
#include "classic/model/Choices.h"
#include "classic/model/PlayerModel.h"
#include "classic/ports/IPlayerSelectionPort.h"
#include "engine/base/Object.h"

namespace dezaz::classic {

class GameModel;
class MessageSender;
class PlayerController;

// One part of a night, as the local player meets it.
struct NightPart {
    float spentTime = 0;
    DateTime commandPropagationTime;
    // He is in the game, and his role wakes in this part.
    bool canAction = false;
    float timer = defaultTimer;
    // The Magician chose him, or the sixth sense found him out.
    bool isDisableAbility = false;
    // Runs once his choice is sent.
    Action doneAction;
};

struct SpeakingTurn {
    int currentSpeakerId = nobody;
    int nextSpeakerId = nobody;
    bool isDefence = false;
    bool isChallenge = false;
    bool canEmotion = false;
    bool canChallenge = false;
    float spentTime = 0;
};

// The role of one seat. Every copy of the match keeps its counters; on the seat's own client it also turns the host's
// questions into choices on the ports, and sends the answers to the host. Every step runs a countdown, with or
// without a choice, since on the host it is that countdown which moves the match on.
class RoleModel : public Object, public RoleModelData {
public:
    RoleModel(GameModel& gameModel, RoleList roleType);

    int GetPlayerId() const { return player ? player->GetId() : nobody; }
    virtual TeamsideRole Side() const { return TeamsideRole::None; }
    virtual bool IsDezaz() const { return false; }
    virtual bool HasAction() const { return true; }
    // The team mates whose roles this one knows.
    virtual Seats SetVisibleState() const { return {}; }
    // With canSkip the list may end with nobody.
    virtual Seats GetAvailablePlayers(bool canSkip) const;

    bool HasShield() const { return shieldUsed < shieldLimit; }
    void UseShield() { ++shieldUsed; }

    virtual void WaitForIntroNightAction(const NightPart& part) { WaitWithoutChoice(part); }
    virtual void WaitForFirstPartOfTheNightAction(const NightPart& part) { WaitWithoutChoice(part); }
    virtual void WaitForSecondPartOfTheNightAction(const NightPart& part) { WaitWithoutChoice(part); }
    virtual void WaitForThirdPartOfTheNightAction(const NightPart& part) { WaitWithoutChoice(part); }

    void ActivateVoice(const SpeakingTurn& turn, Callback<bool> activateTalkAbility, Action doneAction);
    // Serves the final vote too, with isReallyInitialVote false.
    void WaitForInitialVote(int toBeVoted, int nextToBeVoted, bool amIOut, float timeDiff, bool isReallyInitialVote,
                            const Seats& inDefencePlayers);
    void WaitForInquiryVote(bool amIOut, float timeDiff);
    virtual void WaitForMayorAction(float spentTime, bool canMayorAction, Action finish);
    void WaitForHandshake(float spentTime, const Seats& availablePlayers, int voterId, bool canSelect);

    void WaitForLastMoveCommand(float spentTime, bool canSelect, int exitPlayerId);
    void WaitForBeautifulMindSelect(float spentTime, bool canSelect);
    void WaitForSilentOfLambsSelect(float spentTime, bool canSelect);
    void WaitForRedCarpetSelect(float spentTime, bool canSelect);
    void WaitForGreenPathSelect(float spentTime, bool canSelect);
    void WaitForVertigoSelect(float spentTime, bool canSelect);

    void WaitForGuardianAction(bool canSelect, float spentTime, DateTime commandPropagationTime);
    void WaitForSelectToChoosePassword(bool canSelect, float spentTime, float fullTime);

    static constexpr int shieldLimit = 1;
    const PlayerModel* player = nullptr;

protected:
    using Selection = void (IPlayerSelectionPort::*)(float, const Seats&, IPlayerSelectionPort::Answer, float);

    PlayerController& Players() const;
    IPlayerSelectionPort& SelectionPort() const;
    MessageSender& Messages() const;
    static Seats Without(Seats seats, const Seats& others);
    Seats OthersPlaying() const;
    Seats WithoutExposedMurrovane(Seats seats) const;

    void StartTimer(float spentTime, float time);
    void WaitWithoutChoice(const NightPart& part);
    // The same with the default length in place of the part's own.
    void WaitDefaultTime(NightPart part);
    // Whether the player gets his choice. If not, this has started the bare countdown or the disabled notice.
    bool OpensChoice(const NightPart& part, bool hasAbility = true);

    RoleActionsData GenerateRoleActionData(int selectedId, int abilityData = 0) const;
    void SendNightAction(MessageOpcodes kind, const RoleActionsData& action, const Action& doneAction);
    IPlayerSelectionPort::Answer SendsTarget(MessageOpcodes kind, const NightPart& part, int abilityData = 0);
    void OfferTargets(Selection selection, const Seats& candidates, MessageOpcodes kind, const NightPart& part,
                      int abilityData = 0);

    GameModel& gameModel;

private:
    void OfferCardTargets(Selection selection, const Seats& candidates, MessageOpcodes kind, float spentTime,
                          bool canSelect);
    void SendBombPasswordOrAction(int code);
    bool HasSeat() const;
};

}  // namespace dezaz::classic
