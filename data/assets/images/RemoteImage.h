#pragma once

#include <string>

namespace dezaz {
class Image;
}

namespace dezaz::data {

// Shows the picture at that address once it is there. Without an address, or when the download fails, the image stays
// as it is.
void ShowRemoteImage(Image& image, const std::string& url);

}  // namespace dezaz::data
