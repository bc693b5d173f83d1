/*
 * A plain record of three strings, each empty until set.
 */
#pragma once

#include <string>

namespace dezaz::foundation {

struct SocialMediaModel {
    std::string name;
    std::string url;
    std::string image;
};

}  // namespace dezaz::foundation
