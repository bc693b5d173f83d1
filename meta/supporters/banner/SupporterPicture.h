#pragma once

#include <string>

namespace dezaz {
class Image;
}

namespace dezaz::meta {

// Shows the template's sprite until the picture is there, and for good if it cannot be had. A later call wins over an
// earlier one that is still loading, so rows can be used again.
void ShowSupporterPicture(Image& image, const std::string& url);

}  // namespace dezaz::meta
