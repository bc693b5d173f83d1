#pragma once

#include "classic/boards/options/BasePlayerOption.h"
#include "classic/commands/OpCode.h"
#include "classic/model/PlayerModel.h"
#include "classic/ui/TimedStep.h"
#include "engine/base/Signal.h"
#include "engine/gfx/Sprite.h"
#include "engine/templates/Instantiate.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class Button;
class Image;
class SkeletonGraphic;
class TimerRing;
}  // namespace dezaz

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::classic {

class AvatarPresenter;
class DeadPresenter;
class ParticlePresenterController;
class RevivePresenter;

// Whom a board tells when its player is tapped, reported or sent something.
struct BoardCallbacks {
    AnswerSender stopTimer;
    Callback<int /*seat*/, int /*serverId*/, RoleList> onReport;
    Callback<int> acceptChallenge;
    Callback<int, const std::string&> sendEmote;
    Callback<int> godSelect;
    // Whether a dead player may still be brought back, which makes him a ghost.
    std::function<bool(int)> mayReturn;
};

struct BoardSetup {
    PlayerTransformSide side;
    bool isThisMe = false;
    bool showId = true;
    // False in lists outside the match.
    bool isGameplay = true;
    BoardCallbacks callbacks;
};

// One player's board: his look, name and number, and the marks that the match puts on him. What needs an option
// that the board lacks does nothing; a copy for a popup has only the name.
class PlayerInfoPresenter final : public data::BasePresenter {
public:
    static constexpr float mainScale = 0.8f;

    void Setup(std::shared_ptr<const InGameStaticConfigs> config, const realtime::PlayerData& player, BoardSetup setup);
    // Everything that a board at the table needs.
    void AddMatchOptions();
    template <class T>
    void AddOption() {
        options.push_back(Instantiate<T>(optionsParent));
        options.back()->Setup(playerOptionDataHolder);
    }
    template <class T>
    T* GetOption() const {
        for (const Ref<BasePlayerOption>& option : options) {
            if (auto* found = dynamic_cast<T*>(option.Get())) return found;
        }
        return nullptr;
    }
    // Pops in.
    void AdjustLocation();
    // The game master has a label in place of his number, and a report button of his own.
    void SetGodUIText();

    int GetId() const { return playerData.userId; }
    const realtime::PlayerData& GetPlayerData() const { return playerData; }
    const PlayerTransformSide& GetTransformSide() const { return playerTransformSide; }
    RoleList GetMyRole() const { return playerRoleType; }
    std::string GetMyRoleName() const;
    Sprite GetAvatar() const;
    Vec2 GetCursePlace() const;

    // Look and size
    void SetPlayerDim(bool state);
    void SetScale(float scale, float time, Ease ease);
    void MakeBiggerScale(bool state);
    void SetGlowActive(const Template& glow, bool state);
    void GoToInitialVoteState(const Template& glow, bool state);

    // Speaking
    void SetSpeakerActive(bool state, bool canShowReport, bool isMute);
    void SetNextSpeakerActive(bool state);
    void CanMute(bool state);
    void SetTimerActive(bool state);
    void SetTimer(float value);
    void SetTimerColor(float time);

    // Votes, challenges and reactions
    void SetVoteNumberActive(bool state, int voteNumber);
    void SetVotePresenterActive(bool state);
    void SetInDefenceActive(bool state);
    void SetRequestChallengeActive(bool canGiveChallenge);
    void SetRequestChallengeDeactive();
    void SetChallengeAccepted(bool state);
    void SetHandshakeSelect(bool state, int playerId);
    void ShowReact(const std::string& react);
    void SetEmoteOptionActive(bool state);
    void ChangeEmoteOptionIcon(const std::string& emoteName);

    // Marks
    void SetLeaveActive(bool state);
    void SetSilenceActive(bool state);
    void SetBombActive(bool isActive);
    void SetLastmoveActive(OpCode specialFeature, bool state);
    // Whether that was the card it showed.
    bool DeactiveFinalShotCard();

    // Death and revival
    void SetDead(bool state, bool showOnTable);
    // For good, and without the animation starting again.
    void SetDirectDead();
    // For a copy: it dies that long after it has come on screen.
    void SetDeadActiveDelay(float delay);
    bool IsDead() const;
    // The wings of a player who comes back.
    void ShowRevival();
    void HideRevival();

    // Roles
    void SetupPublicRole(RoleList role, TeamsideRole showAsSide, bool showHats);
    void SetHatActive(bool state);
    void ShowPublicRole(bool state, bool onlyTeamsidePresentation = false);

    // Selection
    void ActiveSelector(Handover handover);
    void SetPlayerSelectionActive(bool state, bool setSelectorOff);
    bool IsSelectable() const { return isSelectable_; }
    void SetSelectorType(const std::string& animation);
    void DeactivateSelected();

    // On the game master's screen a tap makes the player his target.
    void EnableGodSelect() { isGodSelectable_ = true; }
    void SetGodTargetActive(bool state);

private:
    REFLECTED(PlayerInfoPresenter)

    template <class Content, class Option>
    Content* GetContent() const;
    template <class Option>
    void ShowOption(bool state);
    void OnEnabled() override;
    void OnTap();
    void OnSelect();
    void OnReport();
    void FillDataHolder(const BoardSetup& setup);
    void SetSelectedParticleActive(bool state);
    void DimUnlessSpeaking();

    Ref<data::OtherUserPresenter> _userPresenter;
    Ref<SceneObject> playerTagSection;
    Ref<AvatarPresenter> avatarPresenter;
    Ref<SceneObject> optionsParent;
    Ref<DeadPresenter> deadState;
    Ref<RevivePresenter> revivePresenter;
    Ref<SkeletonGraphic> silence;
    Ref<SkeletonGraphic> selector;
    Ref<Button> selectButton;
    Ref<SceneObject> cursePlace;
    Ref<SceneObject> godSelectIndicator;
    Ref<BasePlayerOption> playerNameIdOption;
    Ref<Image> leaveImage;
    Ref<SceneObject> leaveImageShadow;
    Ref<Image> mask;
    Ref<TimerRing> timer;
    Ref<TimerRing> timerGlow;
    Ref<SceneObject> playerGlowParent;
    Ref<ParticlePresenterController> selectedGlow;
    Ref<SceneObject> moderatorObject;
    Ref<SceneObject> godReportOption;
    Template bomb;

    std::shared_ptr<const InGameStaticConfigs> inGameStaticConfigs;
    realtime::PlayerData playerData;
    PlayerTransformSide playerTransformSide;
    PlayerOptionDataHolder playerOptionDataHolder;
    BoardCallbacks callbacks_;
    std::vector<Ref<BasePlayerOption>> options;
    RoleList playerRoleType = RoleList::Default;
    OpCode activeLastMove = OpCode::Default;
    std::string selectorType;
    Handover handover_ = Handover::AtTimeout;
    std::optional<float> deathDelay_;
    bool isSelectable_ = false;
    bool isGodSelectable_ = false;
    bool isDim_ = false;
    bool isSpeaking_ = false;
    bool isBig_ = false;
    Ref<ParticlePresenterController> currentGlow;
    Ref<SceneObject> bombObj;
    Tween scaling_;
    Tween dimming_;
    Tween tween;
};

}  // namespace dezaz::classic
