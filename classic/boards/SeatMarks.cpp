/*
 * Draws what a seat shows of its player: the avatar in its frame, the mark of a dead player with a
 * second mark on the table, and the wings of a revival. The three presenters don't depend on each
 * other. Callers pass in the animation names, or the configuration that holds them. The dead mark
 * owns the table object it creates until Hide destroys it, and the revival holds its configuration
 * so that it can start again when its object is enabled.
 */
#include "classic/boards/SeatMarks.h"

#include "classic/views/InGameStaticConfigs.h"
#include "data/assets/resolution/AssetManagerService.h"
#include "data/assets/resolution/Assets.h"
#include "engine/graphics/Effects.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"

namespace dezaz::classic {

REFLECT(AvatarPresenter, Base(Component), avatarFrame, avatar)
REFLECT(DeadPresenter, Base(Component), onPlayerSpine, pallor, skeletonGraphic)
REFLECT(RevivePresenter, Base(Component), reviveAnimation)

void AvatarPresenter::Setup(const std::string& avatarId, bool isMine) {
    const auto asset = data::LocalAssets().GetAssetOfType<data::AvatarAsset>(avatarId);
    avatar->SetSprite(asset ? asset->sprite : Sprite::Find("avatars/Default"));
    avatarFrame->SetSkin(isMine ? "ownAvatarFrame" : "avatarFrame");
}

Sprite AvatarPresenter::GetAvatar() const {
    return avatar->GetSprite();
}

void DeadPresenter::Show(const InGameStaticConfigs& art, const std::string& spineState, bool reAnimate) {
    // A state that is already playing is left alone, so a repeated call doesn't restart it unless
    // reAnimate asks for that. Only the anxious ghost loops.
    if (reAnimate || onPlayerSpine->CurrentAnimation() != spineState)
        onPlayerSpine->Play(spineState, spineState == art.anxiousGhost ? Playback::Loop : Playback::Once);
    onPlayerSpine->SetActive(true);
    pallor->SetFactor(1);
}

void DeadPresenter::ShowOnTable(const std::string& spineState, const PlayerTransformSide& seat) {
    if (!seat.front) return;
    // The mark is created once under the seat's front; later calls replay on the same object.
    if (!_skeleton) _skeleton = Instantiate<SkeletonGraphic>(skeletonGraphic, seat.front);
    _skeleton->Play(spineState, Playback::Once);
}

void DeadPresenter::Hide() {
    onPlayerSpine->SetActive(false);
    pallor->SetFactor(0);
    // The reference is emptied as the object is destroyed, so a second Hide finds nothing to
    // destroy and the next ShowOnTable creates a fresh mark.
    if (const Ref<SkeletonGraphic> mark = std::exchange(_skeleton, nullptr)) mark->GetObject().Destroy();
}

bool DeadPresenter::IsShown() const {
    return onPlayerSpine->GetObject().IsActiveSelf();
}

void RevivePresenter::SelectedToRevive(std::shared_ptr<const InGameStaticConfigs> art) {
    _inGameStaticConfigs = std::move(art);
    // Without this a second call would leave two runs switching the same animation.
    StopAllRoutines();
    StartRoutine(SelectedToReviveProcess());
}

void RevivePresenter::Hide() {
    _inGameStaticConfigs = nullptr;
    StopAllRoutines();
    reviveAnimation->SetActive(false);
}

void RevivePresenter::OnEnabled() {
    // The run starts again from its first stage, not from where it stopped. After Hide the
    // configuration is null and nothing plays.
    if (_inGameStaticConfigs) StartRoutine(SelectedToReviveProcess());
}

Routine RevivePresenter::SelectedToReviveProcess() {
    constexpr float stageSeconds = 2.333f;
    reviveAnimation->SetActive(true);
    reviveAnimation->Play(_inGameStaticConfigs->happyGhostWithAngleWing, Playback::Once);
    co_await Seconds(stageSeconds);
    reviveAnimation->Play(_inGameStaticConfigs->fastWings, Playback::Once);
    co_await Seconds(stageSeconds);
    // The last stage begins 2 x 2.333 = 4.666 seconds after the start and stays until Hide.
    reviveAnimation->Play(_inGameStaticConfigs->slowWings);
}

}  // namespace dezaz::classic
