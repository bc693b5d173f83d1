#pragma once

#include "classic/boards/options/BasePlayerOption.h"
#include "engine/gfx/Sprite.h"
#include "engine/tween/Tween.h"

// The bubbles in which a listener has his say.

namespace dezaz {
class Button;
class Image;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz::data {
class StickerItemPresenter;
}

namespace dezaz::classic {

// A like or a dislike: in a bubble on a board, or on a button of the local player's bar.
class PlayerEmojiContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void Setup(const std::string& emote, Sprite backSprite);
    // 0 is a like and 1 a dislike.
    void SendEmoji(int react, Action doneAction);
    void SetUsable(bool state);
    // Covers the button, and drains the cover in that time.
    void StartTimer(float time);

private:
    REFLECTED(PlayerEmojiContent)

    void OnEnabled() override;
    Routine HideLater(Action doneAction);

    Ref<SkeletonGraphic> skeletonGraphic;
    Ref<Image> emojiBack;
    Ref<Image> overlay;
    Ref<Button> button;
    Tween draining_;
};

class PlayerStickerContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    // A sticker that this build lacks ends at once. A second one restarts the time.
    void Show(const std::string& reactId, Action doneAction);

private:
    REFLECTED(PlayerStickerContent)

    Ref<Image> back;
    Ref<data::StickerItemPresenter> stickerSprite;
    Ref<data::StickerItemPresenter> stickerSpine;
};

// A request for the floor, which the speaker grants by a tap.
class PlayerChallengeContent final : public BasePlayerOptionContent {
public:
    void Setup(const PlayerOptionDataHolder& holder) override;
    void ShowChallenge(bool canGiveChallenge);

private:
    REFLECTED(PlayerChallengeContent)

    void OnAcceptChallenge() { Call(acceptChallenge, playerId - 1); }

    Ref<Image> back;
    Ref<Button> button;
    Ref<SkeletonGraphic> challenge;
    Ref<SceneObject> hint;
    int playerId = 0;
    Callback<int> acceptChallenge;
};

}  // namespace dezaz::classic
