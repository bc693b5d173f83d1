#pragma once

#include <string>
#include <string_view>

#include "engine/gfx/Texture.h"

// The folder of downloaded pictures, which ImageLoadManager and ImageDownloader share. Nothing in it expires.
namespace dezaz::data::ImageCache {

// With its closing slash.
std::string Folder();
std::string FileNameOf(std::string_view url);

// None when there is no such file. One that does not decode is deleted, so that it is fetched again.
Texture Read(const std::string& path);
// As PNG. A failure is logged: it only costs a later download.
void Write(const Texture& texture, const std::string& path);

}  // namespace dezaz::data::ImageCache
