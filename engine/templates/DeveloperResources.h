#pragma once

#include <string>
#include <string_view>

namespace dezaz {

// A further folder of resources beside the program, which is no part of the assets that are shipped. The code that
// needs them names it in a constant at file scope, so a program without that code does not see them.
struct DeveloperResources {
    explicit DeveloperResources(std::string folderName);

    // Whether the resource at that path comes from such a folder.
    static bool Holds(std::string_view path);
};

}  // namespace dezaz
