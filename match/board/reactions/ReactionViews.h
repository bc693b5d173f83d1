#pragma once

#include "engine/tween/Tween.h"
#include "match/board/views/BubbleView.h"

namespace dezaz::match {

class HandGraphic;
class StickerPicture;
struct HandItemAsset;
struct StickerAsset;

// A thumb that pops up on the seat of a listener, and goes by itself.
class OtherLikeAndDislikeView : public UnityView {
public:
    void Show(const HandItemAsset& handItem, float seconds);
    bool IsShown() const { return content->IsActiveSelf(); }

private:
    REFLECTED(OtherLikeAndDislikeView)
    Ref<SceneObject> content;
    Ref<HandGraphic> hand;
    Sequence animation_;
};

class OtherLikeView final : public OtherLikeAndDislikeView {};
class OtherDislikeView final : public OtherLikeAndDislikeView {};

class PlayerStickerReactionView final : public BubbleView {
public:
    // The end of an earlier sticker also ends this one.
    void Show(const StickerAsset& sticker, float seconds);

private:
    REFLECTED(PlayerStickerReactionView)
    Ref<StickerPicture> picture;
    float fadeDuration = 0.5f;
};

}  // namespace dezaz::match
