#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::match {
struct StickerAsset;
}

namespace dezaz::rooms {

class InLobbyPlayerView;
class InLobbyStickerReactionView;
class RoomReactionView;
enum class ReactionType;

// One place at the table. It is free from the moment its occupant begins to fade.
class RoomSeat final : public Component {
public:
    InLobbyPlayerView* Occupant() const { return occupant_.Get(); }
    // Null frees it. The view that sat here is not touched.
    void SetOccupant(InLobbyPlayerView* view);

    // Both are made in that layer, which lies over all seats.
    void ShowReaction(ReactionType reaction, SceneObject& layer);
    void ShowSticker(const match::StickerAsset& sticker, SceneObject& layer);

private:
    REFLECTED(RoomSeat)
    template <class V>
    V& AtFront(Ref<V>& view, SceneObject& layer);

    Ref<SceneObject> vacancy;
    Ref<SceneObject> holder;
    Ref<SceneObject> seatFront;
    Ref<InLobbyPlayerView> occupant_;
    Ref<RoomReactionView> reaction_;
    Ref<InLobbyStickerReactionView> sticker_;
};

}  // namespace dezaz::rooms
