/*
 * Steps an image through a list of sprites, by at most one sprite per LateUpdate, and starts over
 * after the last.
 */
#include "shop/legacy/cards/StickerAnimationPlayer.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/Image.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::shop::legacy {

REFLECT(StickerAnimationPlayer, targetImage, sprites, delay)

void StickerAnimationPlayer::LateUpdate() {
    if (sprites.empty()) return;
    if (!isPlaying_) return targetImage->SetSprite(sprites[nextFrame_ = 0]);
    secondsLeft_ -= Time::Delta();
    if (secondsLeft_ >= 0) return;
    // Adding the delay carries lateness over: with a delay of 0.1 and -0.02 left, the next wait is
    // 0.08.
    secondsLeft_ += delay;
    targetImage->SetSprite(sprites[nextFrame_]);
    nextFrame_ = (nextFrame_ + 1) % sprites.size();
}

}  // namespace dezaz::shop::legacy
