/*
 * Keeps a seat's occupant and its vacancy mark in step, and shows gestures in front of it.
 * Reactions and stickers both go through AtFront, which makes each view on first use and then
 * reuses it.
 */
#include "rooms/views/lobby/RoomSeat.h"

#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "rooms/views/lobby/InLobbyPlayerView.h"
#include "rooms/views/lobby/SeatGestureViews.h"

namespace dezaz::rooms {

REFLECT(RoomSeat, vacancy, holder, seatFront)

void RoomSeat::SetOccupant(InLobbyPlayerView* view) {
    occupant_ = view;
    vacancy->SetActive(!view);
    if (view) view->GetObject().SetParent(holder.Get());
}

template <class V>
V& RoomSeat::AtFront(Ref<V>& view, SceneObject& layer) {
    // The layer matters only when the view is made; a later call with another layer doesn't move
    // it there.
    if (!view) view = Instantiate<V>(layer);
    // Set on every call, because the seat may have moved since the last gesture.
    view->GetTransform().SetWorldPosition(seatFront->GetTransform().WorldPosition());
    view->GetObject().SetAsLastSibling();
    return *view;
}

void RoomSeat::ShowReaction(ReactionType reaction, SceneObject& layer) {
    AtFront(reaction_, layer).Show(reaction);
}

void RoomSeat::ShowSticker(const match::StickerAsset& sticker, SceneObject& layer) {
    AtFront(sticker_, layer).Show(sticker);
}

}  // namespace dezaz::rooms
