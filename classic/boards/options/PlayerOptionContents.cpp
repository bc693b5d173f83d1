/*
 * Draws the marks around a board: pictures, numbers, name bar, role plate, speaker, pointing hand
 * and vote. Setup takes the art from the holder's configuration, and later calls change numbers,
 * animations and visibility. The handshake and the speaker store values in Setup that SetId and a
 * tap read afterwards, so Setup has to come first.
 */
#include "classic/boards/options/PlayerOptionContents.h"

#include "classic/model/MicrophoneManager.h"
#include "classic/ui/PresenterUtilities.h"
#include "classic/views/InGameStaticConfigs.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/GraphicTweens.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/ui/widgets/Button.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::classic {

REFLECT(PlayerImageContent, Base(BasePlayerOptionContent), image)
REFLECT(PlayerImageTextContent, Base(PlayerImageContent), text)
REFLECT(PlayerSpineContent, Base(BasePlayerOptionContent), spine)
REFLECT(PlayerNameIdContent, Base(BasePlayerOptionContent), nameBack, namePlace, idBack, id, idOverlayShadow)
REFLECT(PlayerRoleContent, Base(BasePlayerOptionContent), hat, roleColor, roleName, onlySideText)
REFLECT(PlayerSpeakerContent, Base(BasePlayerOptionContent), spine, button, Operation(OnSpeakerClick))
REFLECT(PlayerHandshakeContent, Base(BasePlayerOptionContent), hand, textBack, text)
REFLECT(PlayerVoteContent, Base(BasePlayerOptionContent), backImage, VoteImage)

void PlayerImageContent::SetImage(Sprite sprite) {
    image->SetSprite(std::move(sprite));
}

void PlayerImageTextContent::SetNumber(bool state, int number) {
    SetActive(state);
    // The number is written even when the mark is being hidden.
    text->SetText(PresenterUtility::ConvertToPersianNumber(number));
}

// A mark that is shown again goes on where it is.
void PlayerSpineContent::SetAnimation(const std::string& animationName, Playback playback, bool isShown) {
    // This test has to come before SetActive: once the object is active it would fail, and a newly
    // shown mark would never start its animation.
    if (isShown && !GetObject().IsActiveSelf()) spine->Play(animationName, playback);
    SetActive(isShown);
}

void PlayerNameIdContent::Setup(const PlayerOptionDataHolder& holder) {
    idBack->SetSprite(holder.configs->playerIdBack);
    nameBack->SetSprite(holder.configs->playerNameBack);
    nameBack->SetSkin(holder.isThisMe ? "ownNameBar" : "nameBar");
    // The label is found even while it's inactive. If there is none, only the styling of the local
    // player's name is skipped.
    Label* name = namePlace->GetObject().GetComponentInChildren<Label>(Inactive::Include);
    if (name && holder.isThisMe) {
        name->SetStyle("cardText");
        // The colour is read from the style set just above, so the two lines can't change places.
        name->SetColor(name->Style().color);
    }
    id->SetText(PresenterUtility::ConvertToPersianNumber(holder.playerId));
}

void PlayerNameIdContent::ShowSide(Sprite idBackSprite) {
    idBack->SetSprite(std::move(idBackSprite));
}

void PlayerNameIdContent::SetDim(bool state) {
    // Quick changes of state would otherwise leave two fades working on the same graphics. The
    // name goes to 0.8 and the shadow to 0.15 when dimmed, and back to 1 and 0 when not.
    dimming_.Kill();
    dimming_ = Sequence(this)
                   .Append(Tweens::Fade(*namePlace, state ? 0.8f : 1, 0.2f))
                   .Join(Tweens::Fade(*idOverlayShadow, state ? 0.15f : 0, 0.15f));
}

void PlayerNameIdContent::SetIdActive(bool state) {
    idBack->SetActive(state);
}

void PlayerRoleContent::Setup(Sprite plate, std::string name, Sprite hatSprite) {
    roleColor->SetSprite(std::move(plate));
    roleName->SetText(std::move(name));
    hat->SetSprite(std::move(hatSprite));
}

void PlayerRoleContent::SetHatActive(bool state) {
    hat->SetActive(state);
}

void PlayerRoleContent::Show(bool state, bool onlyTeamsidePresentation) {
    // Exactly one of the two texts is active: the role's name, or the text for the side alone.
    roleName->SetActive(!onlyTeamsidePresentation);
    onlySideText->SetActive(onlyTeamsidePresentation);
    SetActive(state);
}

void PlayerSpeakerContent::Setup(const PlayerOptionDataHolder& holder) {
    playerId = holder.playerId;
    SetMuteState(false);
    // The local player can't mute himself, so his own speaker takes no taps.
    SetCanMute(!holder.isThisMe);
}

void PlayerSpeakerContent::SetMuteState(bool isMute) {
    spine->Play(isMute ? "Speaker_1" : "Speaker_0");
}

void PlayerSpeakerContent::SetCanMute(bool state) {
    button->SetInteractable(state);
}

void PlayerSpeakerContent::OnSpeakerClick() {
    // Seats are counted from one here and from zero in the manager, so a tap on player 5 passes 4.
    // The picture follows the state that the manager returns.
    SetMuteState(foundation::ServiceLocator::Find<MicrophoneManager>().ChangeMutePlayerState(playerId - 1));
}

void PlayerHandshakeContent::Setup(const PlayerOptionDataHolder& holder) {
    animation_ = holder.configs->pointSpine;
    textBack->SetSprite(holder.configs->numBoxSuggestPointBack);
    // A player at the right gets the hand with its x scale at -1.
    Mirror(hand->GetObject(), holder.isPlayerInRight);
}

void PlayerHandshakeContent::SetId(int number, bool state) {
    text->SetText(PresenterUtility::ConvertToPersianNumber(number));
    // Unlike PlayerSpineContent, this restarts the animation on each call that shows the mark,
    // since the number may have changed.
    if (state) hand->Play(animation_, Playback::Once);
    SetActive(state);
}

void PlayerVoteContent::Setup(const PlayerOptionDataHolder& holder) {
    // These are the defaults for a voter's board; the other overload takes a different picture and
    // animation.
    Setup(holder.configs->voteBack, holder.configs->voteSpine, Playback::Once);
}

void PlayerVoteContent::Setup(Sprite back, std::string animation, Playback playback) {
    backImage->SetSprite(std::move(back));
    vote = std::move(animation);
    playback_ = playback;
    // Plays at once for a content that is already visible. The stored name and playback also let
    // OnEnabled play it again each time the content is shown.
    PlayAnimation();
}

SceneObject& PlayerVoteContent::GetVoteImageGameObject() const {
    return VoteImage->GetObject();
}

void PlayerVoteContent::PlayAnimation() {
    // The content can be enabled before Setup has given it an animation; then there is nothing to
    // play.
    if (!vote.empty()) VoteImage->Play(vote, playback_);
}

}  // namespace dezaz::classic
