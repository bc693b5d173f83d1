/*
 * Allocates, copies, resamples and composes pictures held as one unbroken block of pixels, so that
 * Row(height) is the end of the whole picture and plain range algorithms work across rows. An
 * empty bitmap has no block and both sizes 0. Crops, resizes and copies come out as new bitmaps,
 * while DrawOver writes into the existing one.
 */
#include "engine/gfx/Bitmap.h"

#include <sys/mman.h>

#include <cmath>
#include <utility>

namespace dezaz {
namespace {

using Channels = float __attribute__((ext_vector_type(4)));
using ChannelBytes = uint8_t __attribute__((ext_vector_type(4)));

// The source pixels that make up one pixel of a resized row or column.
struct ResizeTaps {
    int first = 0;
    std::vector<float> weights;
};

// Each target pixel averages the area it covers, and at least one whole source pixel: when enlarging, that
// comes to linear interpolation.
std::vector<ResizeTaps> TapsForResize(int from, int to) {
    // Going from 4 to 2, step is 2 and reach 1, so target 0 covers 0 to 2 with weights 0.5 and
    // 0.5. Going from 2 to 4, target 1 covers 0.25 to 1.25 with weights 0.75 and 0.25.
    const float step = static_cast<float>(from) / to;
    const float reach = std::max(step, 1.0f) / 2;
    std::vector<ResizeTaps> all(to);
    for (int index = 0; index < to; ++index) {
        const float centre = (index + 0.5f) * step;
        // At the edges the covered span is cut short. The weights are divided by what remains of
        // it, so they still add up to 1.
        const float begin = std::max(centre - reach, 0.0f), end = std::min<float>(centre + reach, from);
        all[index].first = static_cast<int>(begin);
        for (int source = all[index].first; source < end; ++source) {
            all[index].weights.push_back((std::min(end, source + 1.0f) - std::max<float>(begin, source)) /
                                         (end - begin));
        }
    }
    return all;
}

// Touching a backdrop's 2,000 small pages for the first time takes longer than drawing into them.
void PreferHugePages(void* memory, size_t size) {
    constexpr size_t hugePage = 2 << 20;
    // std::align moves the local pointer up to a 2 MiB boundary and takes the skipped bytes off
    // size, or fails when no whole huge page fits. The advice is a mere hint, so its result is not
    // needed.
    if (std::align(hugePage, hugePage, memory, size)) madvise(memory, size / hugePage * hugePage, MADV_HUGEPAGE);
}

}  // namespace

Bitmap::Bitmap(int width, int height, Pixel fill) {
    if (width <= 0 || height <= 0) return;
    width_ = width;
    height_ = height;
    // Widening before the multiplication keeps large sizes from overflowing int.
    pixels_.reset(static_cast<Pixel*>(std::calloc(static_cast<size_t>(width) * height, sizeof(Pixel))));
    if (!pixels_) throw std::bad_alloc();
    // This must come before the fill, as the first write to a page decides how it is backed.
    PreferHugePages(pixels_.get(), static_cast<size_t>(width) * height * sizeof(Pixel));
    if (fill != 0) std::fill(Row(0), Row(height), fill);
}

Bitmap::Bitmap(const Bitmap& other) : Bitmap(other.width_, other.height_) {
    std::copy(other.Row(0), other.Row(height_), Row(0));
}

// The source is left with sizes 0 as well as no pixels, so it is a proper empty bitmap.
Bitmap& Bitmap::operator=(Bitmap&& other) noexcept {
    width_ = std::exchange(other.width_, 0);
    height_ = std::exchange(other.height_, 0);
    pixels_ = std::move(other.pixels_);
    return *this;
}

bool Bitmap::operator==(const Bitmap& other) const {
    // The bounds go first because std::equal reads as many pixels from other as this bitmap has.
    return Bounds() == other.Bounds() && std::equal(Row(0), Row(height_), other.Row(0));
}

// Positions are held in 256ths of a pixel: x = 1.75 becomes 1.25 * 256 = 320, which is column 1
// with weight 64 towards column 2. The bitmap must not be empty, or the clamp limits would cross.
Pixel Bitmap::Sample(float x, float y) const {
    const int fixedX = static_cast<int>(std::clamp(x - 0.5f, 0.0f, width_ - 1.0f) * 256);
    const int fixedY = static_cast<int>(std::clamp(y - 0.5f, 0.0f, height_ - 1.0f) * 256);
    const int left = fixedX >> 8, right = std::min(left + 1, width_ - 1);
    const Pixel* upper = Row(fixedY >> 8);
    const Pixel* lower = Row(std::min((fixedY >> 8) + 1, height_ - 1));
    return Mixed(Mixed(upper[left], upper[right], fixedX & 255), Mixed(lower[left], lower[right], fixedX & 255),
                 fixedY & 255);
}

Bitmap Bitmap::Cropped(const PixelRect& region) const {
    const PixelRect inside = region.Intersection(Bounds());
    Bitmap result(inside.width, inside.height);
    // The result's height counts here, not the region's: if the width is 0, the result is empty
    // and has no rows to write.
    for (int y = 0; y < result.height_; ++y) std::copy_n(Row(inside.y + y) + inside.x, inside.width, result.Row(y));
    return result;
}

Bitmap Bitmap::Resized(int width, int height) const {
    if (width == width_ && height == height_) return *this;
    Bitmap result(width, height);
    if (IsEmpty() || result.IsEmpty()) return result;

    const std::vector<ResizeTaps> columns = TapsForResize(width_, width), rows = TapsForResize(height_, height);
    std::vector<Channels> line(width_);
    for (int y = 0; y < height; ++y) {
        std::fill(line.begin(), line.end(), Channels(0));
        int sourceY = rows[y].first;
        for (const float weight : rows[y].weights) {
            const Pixel* source = Row(sourceY++);
            for (Channels& sum : line) {
                sum += __builtin_convertvector(__builtin_bit_cast(ChannelBytes, *source++), Channels) * weight;
            }
        }
        Pixel* target = result.Row(y);
        for (const ResizeTaps& taps : columns) {
            // The conversion to bytes truncates, so starting from one half rounds to nearest. As
            // the weights add up to 1, the sum stays at about 255.5 at most.
            Channels sum = 0.5f;
            const Channels* source = &line[taps.first];
            for (const float weight : taps.weights) sum += *source++ * weight;
            *target++ = __builtin_bit_cast(Pixel, __builtin_convertvector(sum, ChannelBytes));
        }
    }
    return result;
}

void Bitmap::DrawOver(const Bitmap& other, int x, int y) {
    // The position may be negative: with x = -3, column 0 here reads column 3 of the other bitmap.
    const PixelRect area = PixelRect{x, y, other.width_, other.height_}.Intersection(Bounds());
    for (int row = area.y; row < area.Bottom(); ++row) {
        for (int column = area.x; column < area.Right(); ++column) {
            Row(row)[column] = Over(At(column, row), other.At(column - x, row - y));
        }
    }
}

}  // namespace dezaz
