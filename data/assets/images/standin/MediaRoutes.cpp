/*
 * Serves the client's own sprites and sounds from the assets folder over HTTP. A missing file
 * gives a not found reply.
 */
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

// Lets other routes name pictures by address: "/media/icons/coin.png" is the client's own sprite "icons/coin".
Reply GetMedia(World&, const Request& request) {
    const std::string name = request.path.substr(std::string_view("/media/").size());
    // A name with ".." in it is not read and gets the same answer as a missing file.
    const auto bytes = Contains(name, "..") ? std::nullopt : ReadFile(Format("{}/sprites/{}", AssetsFolder(), name));
    return bytes ? Reply(200, *bytes, "image/png") : Reply::NotFound();
}

Reply GetSound(World&, const Request& request) {
    const auto bytes =
        Contains(request.path, "..") ? std::nullopt : ReadFile(Format("{}{}", AssetsFolder(), request.path));
    // The path keeps its "/sounds/" part, which is also the folder's name among the assets.
    return bytes ? Reply(200, *bytes, "audio/wav") : Reply::NotFound();
}

// Sprites may lie one or two folders deep, and each depth needs its own pattern.
const Routes mediaRoutes{
    {"GET /sounds/{file}", Access::Open, GetSound},
    {"GET /media/{folder}/{file}", Access::Open, GetMedia},
    {"GET /media/{folder}/{group}/{file}", Access::Open, GetMedia},
};

}  // namespace
}  // namespace dezaz::standin
