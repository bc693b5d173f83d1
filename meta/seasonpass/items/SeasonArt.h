#pragma once

#include <string>
#include <vector>

#include "engine/async/Task.h"
#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"

namespace dezaz {
class Image;
}  // namespace dezaz

namespace dezaz::data {
class CountdownLabel;
}

namespace dezaz::meta::season {

// The image keeps the picture it has until the download is there, and when it fails.
Task<> ShowSeasonPicture(Ref<Image> image, std::string url);
// Brings them into the cache under the loading overlay, so that a page opens whole.
Task<> LoadSeasonPictures(std::vector<std::string> urls);
// In days, hours and minutes.
void CountToSeasonEnd(data::CountdownLabel& label, DateTime finish);

}  // namespace dezaz::meta::season
