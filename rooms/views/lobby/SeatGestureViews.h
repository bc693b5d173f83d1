#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace dezaz {
class SkeletonGraphic;
}

namespace dezaz::match {
class StickerPicture;
struct StickerAsset;
}  // namespace dezaz::match

namespace dezaz::rooms {

enum class ReactionType { Like, Dislike };

// Pops up before a seat, stays a while and shrinks away.
class SeatGestureView : public Component {
protected:
    bool IsRunning() const { return popping_.IsActive(); }
    void Pop();

private:
    REFLECTED(SeatGestureView)
    float closeDelayDuration = 1;
    float rotationDestination = 0;
    Sequence popping_;
};

class RoomReactionView final : public SeatGestureView {
public:
    // Dropped while an earlier one is shown.
    void Show(ReactionType reaction);

private:
    REFLECTED(RoomReactionView)
    Ref<SkeletonGraphic> hand;
};

class InLobbyStickerReactionView final : public SeatGestureView {
public:
    // Takes the place of one that is shown, for the time which that has left.
    void Show(const match::StickerAsset& sticker);

private:
    REFLECTED(InLobbyStickerReactionView)
    Ref<match::StickerPicture> picture;
};

// By its asset id or by the name under which it is sent. Absent when this client does not have it.
std::optional<match::StickerAsset> FindLobbySticker(std::string_view stickerId);

}  // namespace dezaz::rooms
