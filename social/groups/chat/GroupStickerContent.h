#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {
class StickerItemPresenter;
}

namespace dezaz::social {

// The sticker of a message, still or animated.
class GroupStickerContent final : public Component {
public:
    // The default sticker stands in for one that this build lacks.
    void Show(const std::string& reactId);

private:
    REFLECTED(GroupStickerContent)

    Ref<data::StickerItemPresenter> stickerSpine;
    Ref<data::StickerItemPresenter> stickerSprite;
    // Showing it again would restart its animation.
    std::optional<std::string> shownId_;
};

}  // namespace dezaz::social
