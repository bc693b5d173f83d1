#pragma once

#include <cstdlib>
#include <memory>
#include <vector>

#include "engine/gfx/Pixel.h"

namespace dezaz {

// Pixels in memory, row by row from the top.
class Bitmap {
public:
    Bitmap() = default;
    Bitmap(int width, int height, Pixel fill = 0);
    Bitmap(const Bitmap& other);
    Bitmap(Bitmap&& other) noexcept { *this = std::move(other); }
    Bitmap& operator=(const Bitmap& other) { return *this = Bitmap(other); }
    Bitmap& operator=(Bitmap&& other) noexcept;

    int Width() const { return width_; }
    int Height() const { return height_; }
    bool IsEmpty() const { return !pixels_; }
    PixelRect Bounds() const { return {0, 0, width_, height_}; }

    Pixel* Row(int y) { return pixels_.get() + static_cast<size_t>(y) * width_; }
    const Pixel* Row(int y) const { return pixels_.get() + static_cast<size_t>(y) * width_; }
    Pixel At(int x, int y) const { return Row(y)[x]; }

    // Interpolates between the four nearest pixels, whose centres lie at the halves; the edges repeat outwards.
    Pixel Sample(float x, float y) const;

    // What of the region lies outside the bitmap is left out.
    Bitmap Cropped(const PixelRect& region) const;
    Bitmap Resized(int width, int height) const;
    void DrawOver(const Bitmap& other, int x, int y);

    bool operator==(const Bitmap& other) const;

private:
    struct Free {
        void operator()(Pixel* pixels) const { std::free(pixels); }
    };

    int width_ = 0;
    int height_ = 0;
    // From calloc, so that rows which are never written, as most of an atlas page, take no memory or time.
    std::unique_ptr<Pixel[], Free> pixels_;
};

}  // namespace dezaz
