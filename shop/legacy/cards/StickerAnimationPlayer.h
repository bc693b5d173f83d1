#pragma once

#include <vector>

#include "engine/gfx/Sprite.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
}

namespace dezaz::shop::legacy {

// Plays a sticker that is drawn frame by frame. At rest it shows the first.
class StickerAnimationPlayer final : public Component {
public:
    void StartAnimation() { isPlaying_ = true; }
    void StopAnimation() { isPlaying_ = false; }

private:
    REFLECTED(StickerAnimationPlayer)

    void LateUpdate() override;

    Ref<Image> targetImage;
    std::vector<Sprite> sprites;
    float delay = 0.01f;
    size_t nextFrame_ = 0;
    float secondsLeft_ = 0;
    bool isPlaying_ = false;
};

}  // namespace dezaz::shop::legacy
