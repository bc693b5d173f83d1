/*
 * Draws one player's board and changes it as the match goes on. Setup has to come first: it stores
 * the player, the art and the callbacks and fills the data that the options receive, and
 * AddMatchOptions builds on that. Later calls find an option by its type and change what it
 * presents, while look, death and selection work on the board's own scene parts. Flags such as
 * isBig_ and isSpeaking_ let these features respect one another. Taps and reports go the other
 * way, out through callbacks_ with the player's seat.
 */
#include "classic/boards/PlayerInfoPresenter.h"

#include "classic/boards/ParticlePresenterController.h"
#include "classic/boards/SeatMarks.h"
#include "classic/boards/emotes/PlayerEmoteOption.h"
#include "classic/boards/options/PlayerOptionContents.h"
#include "classic/boards/options/PlayerOptions.h"
#include "classic/boards/options/PlayerReactionContents.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/ui/stage/PlayerReportContent.h"
#include "classic/views/InGameStaticConfigs.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "data/user/presenters/OtherUserPresenter.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/TimerRing.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/ui/UiSound.h"

namespace dezaz::classic {
namespace {

data::OtherUserLook LookOf(const realtime::PlayerData& player) {
    data::OtherUserLook look = {player.userId, player.playerName, player.avatarId, player.profileTheme.value_or("")};
    if (player.clanData) {
        look.clanTag = player.clanData->tag;
        look.clanRole = player.clanData->role;
    }
    return look;
}

}  // namespace

REFLECT(PlayerInfoPresenter, Base(Component), _userPresenter, playerTagSection, avatarPresenter, optionsParent,
        deadState, revivePresenter, silence, selector, selectButton, cursePlace, godSelectIndicator, playerNameIdOption,
        leaveImage, leaveImageShadow, mask, timer, timerGlow, playerGlowParent, selectedGlow, moderatorObject,
        godReportOption, bomb, Operation(OnTap), Operation(OnReport))

template <class Content, class Option>
Content* PlayerInfoPresenter::GetContent() const {
    // Null means either that the board lacks the option or that its presenter is of another kind,
    // so callers test for it. The name option is used without a test, because Setup puts it on the
    // board.
    const Option* option = GetOption<Option>();
    return option ? dynamic_cast<Content*>(option->presenter.Get()) : nullptr;
}

template <class Option>
void PlayerInfoPresenter::ShowOption(bool state) {
    if (const Option* option = GetOption<Option>()) option->presenter->SetActive(state);
}

// The order matters. The callbacks are moved out of setup before FillDataHolder runs, so that
// method reads callbacks_ and not setup.callbacks, and the holder has to be full before the name
// option receives it. The options start over with the name alone, so others are added after this
// call.
void PlayerInfoPresenter::Setup(std::shared_ptr<const InGameStaticConfigs> config, const realtime::PlayerData& player,
                                BoardSetup setup) {
    inGameStaticConfigs = std::move(config);
    playerData = player;
    playerTransformSide = setup.side;
    callbacks_ = std::move(setup.callbacks);
    FillDataHolder(setup);

    _userPresenter->Present(LookOf(player));
    avatarPresenter->Setup(player.avatarId, setup.isThisMe);
    leaveImage->SetSprite(inGameStaticConfigs->disconnect);
    options = {playerNameIdOption};
    playerNameIdOption->Setup(playerOptionDataHolder);
    GetContent<PlayerNameIdContent, PlayerNameIdOption>()->SetIdActive(setup.showId);
}

// Seats count from 0 and playerId from 1, so seat 4 gets 5. acceptChallenge is copied as it is
// now, while onReport and sendEmote come back through this board, which adds its seat.
void PlayerInfoPresenter::FillDataHolder(const BoardSetup& setup) {
    playerOptionDataHolder = {
        .playerId = GetId() + 1,
        .playerName = playerData.playerName,
        .configs = inGameStaticConfigs,
        .boardRelatedPosition = setup.side.boardRelatedPosition,
        .isThisMe = setup.isThisMe,
        .isPlayerInRight = setup.side.side == Side::Right || setup.side.side == Side::Down,
        .isGameplay = setup.isGameplay,
        .acceptChallenge = callbacks_.acceptChallenge,
        .onReport = Bind(this, &PlayerInfoPresenter::OnReport),
        .sendEmote = Bind(this, [this](const std::string& name) { Call(callbacks_.sendEmote, GetId(), name); })};
}

// Each call adds a new set, and GetOption returns the first match, so a second call would leave
// options that the lookups do not reach. The emote option is made only if its data field is on at
// this moment.
void PlayerInfoPresenter::AddMatchOptions() {
    AddOption<PlayerRoleOption>();
    AddOption<PlayerReportOption>();
    AddOption<PlayerSpeakerOption>();
    AddOption<PlayerEmojiOption>();
    AddOption<PlayerNextIconOption>();
    AddOption<PlayerDefenceOption>();
    AddOption<PlayerVoteNumberOption>();
    AddOption<PlayerHandshakeSelectedOption>();
    AddOption<PlayerStickerOption>();
    AddOption<PlayerVoteOption>();
    if (data::Field<data::IsEmoteOptionActive>().value) AddOption<PlayerEmoteOption>();
    AddOption<PlayerLastmoveOption>();
    AddOption<PlayerChallengeAcceptedOption>();
    AddOption<PlayerChallengeOption>();
}

// Grows from nothing, overshoots and settles: with mainScale 0.8 the board reaches 0.96 and then
// goes to 0.8, or to 1.0 if it is marked big.
void PlayerInfoPresenter::AdjustLocation() {
    GetTransform().SetScale(0);
    scaling_.Kill();
    scaling_ = Sequence(this)
                   .Append(Tweens::Scale(GetObject(), mainScale * 1.2f, 0.15f))
                   .Append(Tweens::Scale(GetObject(), mainScale * (isBig_ ? 1.25f : 1), 0.07f));
}

void PlayerInfoPresenter::SetGodUIText() {
    moderatorObject->SetActive(true);
    godReportOption->SetActive(!playerOptionDataHolder.isThisMe);
    GetContent<PlayerNameIdContent, PlayerNameIdOption>()->SetIdActive(false);
    ShowOption<PlayerReportOption>(false);
}

void PlayerInfoPresenter::OnEnabled() {
    if (deathDelay_) Wait(*deathDelay_, [this] { SetDead(true, /*showOnTable=*/false); });
}

void PlayerInfoPresenter::OnReport() {
    Call(callbacks_.onReport, GetId(), playerData.serverId, playerRoleType);
}

std::string PlayerInfoPresenter::GetMyRoleName() const {
    return PresenterUtility::TranslateRoleToPersian(playerRoleType);
}

Sprite PlayerInfoPresenter::GetAvatar() const {
    return avatarPresenter->GetAvatar();
}

Vec2 PlayerInfoPresenter::GetCursePlace() const {
    return cursePlace->GetTransform().WorldPosition();
}

void PlayerInfoPresenter::SetPlayerDim(bool state) {
    if (std::exchange(isDim_, state) == state) return;
    GetContent<PlayerNameIdContent, PlayerNameIdOption>()->SetDim(state);
    dimming_.Kill();
    dimming_ = Tweens::Fade(*mask, state ? 0.3f : 0, 0.2f);
}

// The scale is absolute and not multiplied by mainScale. Since isBig_ is cleared, a later
// MakeBiggerScale(false) finds nothing to undo and does not bring back a board scaled to 0.
void PlayerInfoPresenter::SetScale(float scale, float time, Ease ease) {
    scaling_.Kill();
    isBig_ = false;
    scaling_ = Tweens::Scale(GetObject(), scale, time).SetEase(ease);
}

// A board that has that size already, or is hidden, stays as it is.
void PlayerInfoPresenter::MakeBiggerScale(bool state) {
    // Growing goes to 1.24 (0.8 times 1.55) and back to 1.0 (0.8 times 1.25); shrinking reaches
    // 0.8 in the first step and holds it in the second.
    if (std::exchange(isBig_, state) == state) return;
    if (state) GetObject().SetAsLastSibling();
    scaling_.Kill();
    scaling_ = Sequence(this)
                   .Append(Tweens::Scale(GetObject(), mainScale * (state ? 1.55f : 1), 0.2f))
                   .Append(Tweens::Scale(GetObject(), mainScale * (state ? 1.25f : 1), 0.1f).SetEase(Ease::InSine));
}

// The board has at most one currentGlow: while it is set, turning on again does nothing, even with
// another template. Turning off clears the pointer at once but destroys the object two seconds
// later, so the last particles can fade while a new glow may already start.
void PlayerInfoPresenter::SetGlowActive(const Template& glow, bool state) {
    constexpr float lastParticleSeconds = 2;
    selectedGlow->Stop();
    if (state && !currentGlow && glow) {
        currentGlow = Instantiate<ParticlePresenterController>(glow, playerGlowParent);
        currentGlow->Play();
    } else if (!state && currentGlow) {
        currentGlow->Stop();
        std::exchange(currentGlow, nullptr)->GetObject().Destroy(lastParticleSeconds);
    }
}

void PlayerInfoPresenter::GoToInitialVoteState(const Template& glow, bool state) {
    MakeBiggerScale(state);
    SetGlowActive(glow, state);
}

// The two glows take turns: selecting the player stops currentGlow, and deselecting him plays it
// again if it is still there.
void PlayerInfoPresenter::SetSelectedParticleActive(bool state) {
    selectedGlow->SetPlaying(state);
    if (currentGlow) currentGlow->SetPlaying(!state);
}

void PlayerInfoPresenter::SetSpeakerActive(bool state, bool canShowReport, bool isMute) {
    // A dead player cannot become the speaker, but switching off still goes through, so one who
    // dies while speaking loses the marks.
    if (state && IsDead()) return;
    isSpeaking_ = state;
    auto* report = GetContent<PlayerReportContent, PlayerReportOption>();
    // Turning off dims the report button in any case; turning on lights it only if canShowReport
    // allows it.
    if (report && (canShowReport || !state)) report->SetDim(!state);
    MakeBiggerScale(state);
    if (auto* speaker = GetContent<PlayerSpeakerContent, PlayerSpeakerOption>()) {
        speaker->SetActive(state);
        speaker->SetMuteState(isMute);
    }
}

void PlayerInfoPresenter::SetNextSpeakerActive(bool state) {
    ShowOption<PlayerNextIconOption>(state);
}

void PlayerInfoPresenter::CanMute(bool state) {
    if (auto* speaker = GetContent<PlayerSpeakerContent, PlayerSpeakerOption>()) speaker->SetCanMute(state);
}

void PlayerInfoPresenter::SetTimerActive(bool state) {
    timer->SetActive(state);
    timerGlow->SetActive(state);
    if (!state) tween.Kill();
}

void PlayerInfoPresenter::SetTimer(float value) {
    timer->SetFillAmount(value);
    timerGlow->SetFillAmount(value);
}

// Each of the three tints takes 0.3 of the time: with 10 seconds the glow is yellow at 3, orange
// at 6 and red at 9. An earlier run is killed first so that it cannot tint over the green.
void PlayerInfoPresenter::SetTimerColor(float time) {
    using namespace PresenterUtility;
    tween.Kill();
    timerGlow->SetColor(green);
    const Sequence colors(this);
    for (const Color color : {yellow, orange, red}) colors.Append(Tweens::Tint(*timerGlow, color, time * 0.3f));
    tween = colors.InRealTime();
}

void PlayerInfoPresenter::SetVoteNumberActive(bool state, int voteNumber) {
    if (auto* count = GetContent<PlayerImageTextContent, PlayerVoteNumberOption>()) count->SetNumber(state, voteNumber);
}

void PlayerInfoPresenter::SetVotePresenterActive(bool state) {
    ShowOption<PlayerVoteOption>(state);
}

void PlayerInfoPresenter::SetInDefenceActive(bool state) {
    if (auto* hammer = GetContent<PlayerSpineContent, PlayerDefenceOption>())
        hammer->SetAnimation("hammer_0", Playback::Once, state);
}

void PlayerInfoPresenter::SetRequestChallengeActive(bool canGiveChallenge) {
    if (auto* request = GetContent<PlayerChallengeContent, PlayerChallengeOption>())
        request->ShowChallenge(canGiveChallenge);
    SetPlayerDim(false);
}

void PlayerInfoPresenter::SetRequestChallengeDeactive() {
    ShowOption<PlayerChallengeOption>(false);
    DimUnlessSpeaking();
}

void PlayerInfoPresenter::SetChallengeAccepted(bool state) {
    ShowOption<PlayerChallengeAcceptedOption>(state);
}

void PlayerInfoPresenter::SetHandshakeSelect(bool state, int playerId) {
    if (auto* finger = GetContent<PlayerHandshakeContent, PlayerHandshakeSelectedOption>())
        finger->SetId(playerId + 1, state);
}

// The strings "0" and "1" are emojis, with "1" sent as true; anything else is taken as a sticker.
// The board is lit first, and the action that dims it again is handed to the content.
void PlayerInfoPresenter::ShowReact(const std::string& react) {
    SetPlayerDim(false);
    const Action dim = Bind(this, &PlayerInfoPresenter::DimUnlessSpeaking);
    if (react == "0" || react == "1") {
        if (auto* emoji = GetContent<PlayerEmojiContent, PlayerEmojiOption>()) emoji->SendEmoji(react == "1", dim);
    } else if (auto* sticker = GetContent<PlayerStickerContent, PlayerStickerOption>()) {
        sticker->Show(react, dim);
    }
}

void PlayerInfoPresenter::DimUnlessSpeaking() {
    // The flag is read when this runs and not when it was bound, so a player who began to speak
    // during his reaction stays lit.
    if (!isSpeaking_) SetPlayerDim(true);
}

void PlayerInfoPresenter::SetEmoteOptionActive(bool state) {
    if (auto* emote = GetOption<PlayerEmoteOption>()) emote->SetEmoteOptionActive(state);
}

void PlayerInfoPresenter::ChangeEmoteOptionIcon(const std::string& emoteName) {
    if (auto* emote = GetOption<PlayerEmoteOption>()) emote->SetEmoteOptionIcon(emoteName);
}

void PlayerInfoPresenter::SetLeaveActive(bool state) {
    leaveImageShadow->SetActive(state);
}

void PlayerInfoPresenter::SetSilenceActive(bool state) {
    if (state) silence->Play(inGameStaticConfigs->silence, Playback::Once);
    silence->SetActive(state);
}

void PlayerInfoPresenter::SetBombActive(bool isActive) {
    // The old bomb goes first, so repeated calls cannot stack them. It hangs on the seat's front
    // object and not on this board, so a board without a front gets none.
    if (const Ref<SceneObject> old = std::exchange(bombObj, nullptr)) old->Destroy();
    if (isActive && playerTransformSide.front) bombObj = Instantiate(bomb, playerTransformSide.front);
}

void PlayerInfoPresenter::SetLastmoveActive(OpCode specialFeature, bool state) {
    auto* card = GetContent<PlayerImageContent, PlayerLastmoveOption>();
    if (!card) return;
    card->SetActive(state);
    if (!state) return;
    // Set only when a card is shown, so after hiding it still names the last one, and
    // DeactiveFinalShotCard goes by that.
    activeLastMove = specialFeature;
    const InGameStaticConfigs& art = *inGameStaticConfigs;
    card->SetImage(specialFeature == OpCode::AnnounceRedCarpet   ? art.redCarpet
                   : specialFeature == OpCode::SetFinalShot      ? art.finalShot
                   : specialFeature == OpCode::AnnounceGreenPath ? art.greenPath
                                                                 : Sprite());
}

bool PlayerInfoPresenter::DeactiveFinalShotCard() {
    if (activeLastMove != OpCode::SetFinalShot) return false;
    ShowOption<PlayerLastmoveOption>(false);
    return true;
}

void PlayerInfoPresenter::SetDead(bool state, bool showOnTable) {
    if (!state) return deadState->Hide();
    // Asked at each death, so a player can become a ghost one time and get the cross another;
    // without a callback it is the cross.
    const bool mayReturn = callbacks_.mayReturn && callbacks_.mayReturn(GetId());
    const std::string& animation = mayReturn ? inGameStaticConfigs->anxiousGhost : inGameStaticConfigs->crossOnDead;
    HideRevival();
    SetLeaveActive(false);
    deadState->Show(*inGameStaticConfigs, animation, /*reAnimate=*/true);
    if (showOnTable) deadState->ShowOnTable(animation, playerTransformSide);
}

void PlayerInfoPresenter::SetDirectDead() {
    deadState->Show(*inGameStaticConfigs, inGameStaticConfigs->crossOnDead, /*reAnimate=*/false);
    deadState->ShowOnTable(inGameStaticConfigs->crossOnDead, playerTransformSide);
}

void PlayerInfoPresenter::SetDeadActiveDelay(float delay) {
    deathDelay_ = delay;
    // A board already on screen is not enabled again, so its wait is started by hand; a hidden one
    // starts it in OnEnabled.
    if (IsActive()) OnEnabled();
}

bool PlayerInfoPresenter::IsDead() const {
    // The visible death state is the record, so hiding it in SetDead(false) is enough to make the
    // player count as living.
    return deadState->IsShown();
}

void PlayerInfoPresenter::ShowRevival() {
    revivePresenter->SelectedToRevive(inGameStaticConfigs);
}

void PlayerInfoPresenter::HideRevival() {
    revivePresenter->Hide();
}

// The plate follows the side worked out from the role, while the hat and the back of the name
// follow showAsSide. A Dezaz role shown as Citizen thus has a Dezaz plate, no hat and
// playerIdBack. playerRoleType has to be set before GetMyRoleName reads it.
void PlayerInfoPresenter::SetupPublicRole(RoleList role, TeamsideRole showAsSide, bool showHats) {
    const InGameStaticConfigs& art = *inGameStaticConfigs;
    playerRoleType = role;
    const TeamsideRole side = PresenterUtility::IsDezaz(role) ? TeamsideRole::Dezaz
                              : role == RoleList::Murrovane   ? TeamsideRole::Independent
                                                              : TeamsideRole::Citizen;
    if (auto* plate = GetContent<PlayerRoleContent, PlayerRoleOption>())
        plate->Setup(art.GetPublicRole(side), GetMyRoleName(), art.GetDezazHat(role));
    SetHatActive(showHats && showAsSide != TeamsideRole::Citizen);
    GetContent<PlayerNameIdContent, PlayerNameIdOption>()->ShowSide(
        showAsSide == TeamsideRole::Dezaz         ? art.playerDezazIdBack
        : showAsSide == TeamsideRole::Independent ? art.playerKestruneIdBack
                                                  : art.playerIdBack);
}

void PlayerInfoPresenter::SetHatActive(bool state) {
    if (auto* plate = GetContent<PlayerRoleContent, PlayerRoleOption>()) plate->SetHatActive(state);
}

void PlayerInfoPresenter::ShowPublicRole(bool state, bool onlyTeamsidePresentation) {
    // A role that is still Default stays hidden even when state is true.
    if (auto* plate = GetContent<PlayerRoleContent, PlayerRoleOption>())
        plate->Show(state && playerRoleType != RoleList::Default, onlyTeamsidePresentation);
}

void PlayerInfoPresenter::ActiveSelector(Handover handover) {
    isSelectable_ = true;
    handover_ = handover;
}

// Turning selection off stops further choices, but the mark of one already made stays unless
// setSelectorOff is given.
void PlayerInfoPresenter::SetPlayerSelectionActive(bool state, bool setSelectorOff) {
    isSelectable_ = state;
    if (setSelectorOff) DeactivateSelected();
}

void PlayerInfoPresenter::SetSelectorType(const std::string& animation) {
    if (animation.empty()) return;
    selectorType = animation;
    selector->Play(animation, animation == "Shot" || animation == "Select" ? Playback::Loop : Playback::Once);
}

void PlayerInfoPresenter::DeactivateSelected() {
    selector->SetActive(false);
    SetSelectedParticleActive(false);
}

void PlayerInfoPresenter::SetGodTargetActive(bool state) {
    godSelectIndicator->SetActive(state);
}

// Choosing for the current step comes before the game master's target, so a board open for both
// treats the tap as a choice.
void PlayerInfoPresenter::OnTap() {
    if (isSelectable_) return OnSelect();
    if (isGodSelectable_) return Call(callbacks_.godSelect, GetId());
    foundation::PlayUiSound(data::SoundType::SelectPlayerError);
}

void PlayerInfoPresenter::OnSelect() {
    // The selector's active flag is the record of the choice, so tapping a chosen player takes it
    // back and the answer becomes nobody.
    const bool isSelected = !selector->GetObject().IsActiveSelf();
    SetSelectedParticleActive(isSelected);
    selector->SetActive(isSelected);
    // Plays the remembered animation once the selector is switched. A copy goes in because
    // SetSelectorType assigns the field from its argument.
    SetSelectorType(std::string(selectorType));
    foundation::PlayUiSound(isSelected ? data::SoundType::SelectPlayer : data::SoundType::CancelButton);
    Call(callbacks_.stopTimer, StepAnswer(isSelected ? GetId() : nobody), handover_);
}

}  // namespace dezaz::classic
