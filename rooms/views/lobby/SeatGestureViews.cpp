/*
 * Animates the reactions and stickers that pop up at a seat, and looks stickers up by id. Both
 * views share the one sequence in Pop, and its activity tells them whether a gesture is still
 * shown: a reaction is then dropped, a sticker only changes the picture.
 */
#include "rooms/views/lobby/SeatGestureViews.h"

#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/animation/SkeletonGraphic.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"
#include "match/assets/SharedAssets.h"
#include "match/board/reactions/StickerViews.h"

namespace dezaz::rooms {
namespace {

constexpr float popSeconds = 0.3f;
constexpr std::string_view stickerNamePrefix = "sticker_";

}  // namespace

REFLECT(SeatGestureView, closeDelayDuration, rotationDestination)
REFLECT(RoomReactionView, Base(SeatGestureView), hand)
REFLECT(InLobbyStickerReactionView, Base(SeatGestureView), picture)

void SeatGestureView::Pop() {
    SetActive(true);
    // The last run left the view turned to rotationDestination, so it is set upright for the turn
    // to show again.
    GetTransform().SetRotation(0);
    // Growing and turning run together. With the default delay of 1 the whole takes 0.3 + 1 + 0.3
    // = 1.6 seconds.
    popping_ = Sequence(this)
                   .Append(Tweens::Scale(GetObject(), 1, popSeconds).SetEase(Ease::OutBack))
                   .Join(Tweens::Rotate(GetObject(), rotationDestination, popSeconds).SetEase(Ease::OutBack))
                   .AppendInterval(closeDelayDuration)
                   .Append(Tweens::Scale(GetObject(), 0, popSeconds).SetEase(Ease::InBack))
                   .AppendCallback([this] { SetActive(false); });
}

void RoomReactionView::Show(ReactionType reaction) {
    if (IsRunning()) return;
    Pop();
    const bool isLike = reaction == ReactionType::Like;
    GetObject().GetComponent<Image>()->SetSkin(isLike ? "wizardChip" : "dezazChip");
    hand->Play(isLike ? "like" : "dislike", Playback::Once);
}

void InLobbyStickerReactionView::Show(const match::StickerAsset& sticker) {
    // A sticker that comes 1 second into a default run is thus seen for the remaining 0.6 seconds.
    if (!IsRunning()) Pop();
    picture->Show(sticker);
}

std::optional<match::StickerAsset> FindLobbySticker(std::string_view stickerId) {
    match::StickerAssetContainer stickers;
    stickers.Initialize();
    const match::StickerAsset* found = stickers.GetAsset(stickerId);
    // The full id is tried first. The prefix is matched in any case, but the rest is cut from the
    // original text: "Sticker_Wow" is looked up as "Wow".
    if (!found && ToLower(stickerId).starts_with(stickerNamePrefix)) {
        found = stickers.GetAsset(stickerId.substr(stickerNamePrefix.size()));
    }
    // Returned as a copy, since the container that found points into ends with this function.
    return found ? std::optional(*found) : std::nullopt;
}

}  // namespace dezaz::rooms
