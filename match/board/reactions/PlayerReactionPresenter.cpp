/*
 * Turns reaction messages into short-lived views on the sender's seat: a like or a dislike shows
 * the sender's own hand, a sticker shows its picture, and each view is told how long to stay.
 */
#include "match/board/reactions/PlayerReactionPresenter.h"

#include "match/board/reactions/ReactionViews.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/Seats.h"
#include "match/bootstrap/MatchScene.h"
#include "match/link/Handlers.h"
#include "match/link/contract/ReactionResponses.h"

namespace dezaz::match {
namespace {

constexpr float gestureSeconds = 2;
constexpr float stickerSeconds = 3;

}  // namespace

// The view type picks the gesture, while the hand comes from the sender's cosmetics. Without a
// view for that sender nothing is shown.
template <class GestureView>
void PlayerReactionPresenter::ShowGesture(int sender) {
    if (auto* view = scene.Get<Seats>().GetOrCreate<GestureView>(sender))
        view->Show(HandOf(scene, sender), gestureSeconds);
}

void PlayerReactionPresenter::Listen(Handlers& handlers) {
    // Each type is registered twice: Live shows it, and IgnoreCatchUp declares that the same
    // message is dropped during catch-up.
    handlers
        .Live<PlayerLikeResponse>([this](const PlayerLikeResponse& like) { ShowGesture<OtherLikeView>(like.PlayerId); })
        .Live<PlayerDislikeResponse>(
            [this](const PlayerDislikeResponse& dislike) { ShowGesture<OtherDislikeView>(dislike.PlayerId); })
        .Live<PlayerStickerResponse>(&PlayerReactionPresenter::ShowSticker)
        .IgnoreCatchUp<PlayerLikeResponse>()
        .IgnoreCatchUp<PlayerDislikeResponse>()
        .IgnoreCatchUp<PlayerStickerResponse>();
}

void PlayerReactionPresenter::ShowSticker(const PlayerStickerResponse& message) {
    const StickerAsset* sticker = scene.Assets<StickerAssetContainer>().GetAsset(message.StickerId);
    // An unknown sticker id ends here, before a view is made for the seat.
    if (!sticker) return;
    if (auto* view = scene.Get<Seats>().GetOrCreate<PlayerStickerReactionView>(message.PlayerId))
        view->Show(*sticker, stickerSeconds);
}

}  // namespace dezaz::match
