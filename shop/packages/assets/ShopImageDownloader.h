#pragma once

#include <map>
#include <string>

#include "engine/async/Task.h"
#include "engine/gfx/Sprite.h"

namespace dezaz::shop::packages {

// The shop's served pictures. Each is fetched once for the device and decoded once for the run, and loads of one
// address that overlap share a download.
class ShopImageDownloader final : public Object {
public:
    static ShopImageDownloader& Get();

    // Never fails: the sprite is absent when the picture cannot be had, and the next load tries again.
    Task<Sprite> Load(const std::string& url);

private:
    Task<Sprite> Fetch(std::string url);

    std::map<std::string, Task<Sprite>> loads_;
};

}  // namespace dezaz::shop::packages
