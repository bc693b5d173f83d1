#pragma once

#include <optional>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "engine/scene/Component.h"

namespace dezaz::shop::packages {

// Lets the server choose the picture of its object's Image. The template's own is the placeholder: it shows until the
// served one has come, and for good when that cannot be had. The template's slices hold for both.
class ShopImage final : public Component {
public:
    // Each of these drops a picture that is still on its way.
    void Show(Sprite sprite);
    void ShowPlaceholder();
    Task<> Show(std::string url);
    // What is shown now stays meanwhile.
    Task<> ChangeTo(std::string url);

private:
    std::optional<Sprite> placeholder_;
    int latestWish_ = 0;
};

}  // namespace dezaz::shop::packages
