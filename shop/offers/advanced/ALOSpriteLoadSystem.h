#pragma once

#include <map>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"
#include "shop/offers/advanced/ALOModel.h"

namespace dezaz::shop::offers {

using ALOSpriteCollection = std::map<ALOPicture, Sprite>;

// Downloads the pictures of offers, each address once.
class ALOSpriteLoadSystem final : public Object {
public:
    // Without those that could not be had.
    Task<ALOSpriteCollection> LoadAllSprites(std::map<ALOPicture, std::string> urls);

private:
    std::map<std::string, Task<Sprite>> downloads_;
};

}  // namespace dezaz::shop::offers
