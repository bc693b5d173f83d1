// Our own rasteriser. SDL's software renderer draws rotated and scaled sprites jagged and cannot blend
// premultiplied pixels, so its pictures would not show what a phone shows.

#include <cmath>
#include <cstring>

#include "engine/gfx/RenderDevice.h"

namespace dezaz {
namespace {

// Four pixels at a time, in whatever vector registers the processor has.
using FourPixels = uint32_t __attribute__((vector_size(16)));
using FourIntegers = int32_t __attribute__((vector_size(16)));
using FourFloats = float __attribute__((vector_size(16)));
using EightChannels = uint16_t __attribute__((vector_size(16)));

// Multiplies the blue and red, and the green and alpha channels by the bytes in the halves of the factors.
FourPixels ScaledChannels(FourPixels pixels, FourPixels evenFactors, FourPixels oddFactors) {
    // The same rounded division by 255 as in Faded, on eight channels. The largest sum, 255 * 255
    // + 128 plus its high byte, still fits into 16 bits.
    EightChannels even = EightChannels(pixels & 0x00FF00FF) * EightChannels(evenFactors) + 128;
    EightChannels odd = (EightChannels(pixels) >> 8) * EightChannels(oddFactors) + 128;
    return FourPixels((even + (even >> 8)) >> 8) | FourPixels((odd + (odd >> 8)) & 0xFF00);
}

void BlendRow(Pixel* target, const Pixel* source, int count, Pixel tint) {
    const FourPixels tints = FourPixels{} + tint;
    for (; count >= 4; count -= 4, target += 4, source += 4) {
        // A clear premultiplied pixel is all zeros, so four of them leave the target as it is.
        if ((source[0] | source[1] | source[2] | source[3]) == 0) continue;
        FourPixels above;
        // Rows start at any pixel, so the vectors are copied in and out rather than read through
        // an aligned pointer.
        std::memcpy(&above, source, sizeof above);
        if (tint != whitePixel) above = ScaledChannels(above, tints & 0x00FF00FF, tints >> 8 & 0x00FF00FF);
        // The test fails when all four pixels and the tint are opaque; then the target need not be
        // read.
        if ((source[0] & source[1] & source[2] & source[3] & tint) < 0xFF000000) {
            FourPixels below;
            std::memcpy(&below, target, sizeof below);
            // Puts 255 minus the alpha into both halves of each pixel, as ScaledChannels wants it:
            // an alpha of 0x40 gives 0x00BF00BF.
            const FourPixels rest = ~above >> 24 | (~above >> 8 & 0x00FF0000);
            above += ScaledChannels(below, rest, rest);
        }
        std::memcpy(target, &above, sizeof above);
    }
    // The last one to three pixels. Tinted and ScaledChannels both round to the nearest value, so
    // a colour does not depend on which loop it went through.
    for (; count > 0; --count, ++target, ++source) {
        if (*source != 0) *target = Over(*target, tint == whitePixel ? *source : Tinted(*source, tint));
    }
}

// The weights are the lowest bytes of the places.
FourPixels MixedFour(FourPixels from, FourPixels to, FourPixels places) {
    // The weight is copied into both halves of a pixel so that it meets each of its channels. As
    // in Mixed, weight and rest add up to 256.
    const EightChannels weights = EightChannels((places & 255) | (places & 255) << 16), rest = 256 - weights;
    const EightChannels even = EightChannels(from & 0x00FF00FF) * rest + EightChannels(to & 0x00FF00FF) * weights;
    const EightChannels odd = (EightChannels(from) >> 8) * rest + (EightChannels(to) >> 8) * weights;
    return FourPixels(even >> 8 | (odd & 0xFF00));
}

// Where four samples in a row lie along one side of a picture, in 256ths of a pixel from the first pixel's centre.
FourPixels FourPlaces(float start, float step, int index, int length) {
    // Half a pixel comes off because places count from pixel centres and `start` from the
    // picture's edge. Start 2.75 with step 0.5 gives 576, 704, 832 and 960: pixels 2, 2, 3, 3 with
    // weights 64, 192, 64, 192.
    FourFloats places = start - 0.5f + (FourFloats{0, 1, 2, 3} + static_cast<float>(index)) * step;
    const FourFloats first{}, last = first + (length - 1.0f);
    // Samples beyond the picture repeat its outermost pixels. On the last pixel the weight is
    // exactly 0.
    places = places > first ? places : first;
    places = places < last ? places : last;
    return FourPixels(__builtin_convertvector(places * 256, FourIntegers));
}

// Two neighbours for each of four samples, from which they are mixed. A row's last pixel may have any neighbour,
// as its weight is 0, but there must be one.
struct FourPairs {
    // Reads two pixels at once, so the one after `left` must be readable too.
    void Take(int lane, const Pixel* left) { std::memcpy(&pairs[lane], left, sizeof(uint64_t)); }
    bool AreClear() const { return (pairs[0] | pairs[1] | pairs[2] | pairs[3]) == 0; }
    FourPixels MixedAt(FourPixels places) const {
        using TwoPairs = uint64_t __attribute__((vector_size(16)));
        const auto low = FourPixels(TwoPairs{pairs[0], pairs[1]}), high = FourPixels(TwoPairs{pairs[2], pairs[3]});
        // The pairs lie in memory as left, right, left, right; this sorts them into four left and
        // four right pixels.
        return MixedFour(__builtin_shufflevector(low, high, 0, 2, 4, 6), __builtin_shufflevector(low, high, 1, 3, 5, 7),
                         places);
    }

    uint64_t pairs[4];
};

// Bitmap::Sample along a line in any direction. It writes up to three pixels too many.
void SampleLine(const Bitmap& source, Vec2 start, Vec2 step, int count, Pixel* line) {
    const int width = source.Width(), height = source.Height();
    // The loop below works in fours, so up to three samples beyond `count` are read as well and
    // must pass the test too.
    const Vec2 end = start + step * (count + 3.0f);
    // Near the bottom a pair could reach beyond the picture.
    if (!(std::max({start.y, end.y, 0.0f}) < height - 2.0f)) {
        for (int index = 0; index < count; ++index)
            line[index] = source.Sample(start.x + index * step.x, start.y + index * step.y);
        return;
    }
    // Here the lower row is at most the last but one. A pair that starts on a row's last pixel
    // then takes the first of the next row, which still exists.
    const Pixel* pixels = source.Row(0);
    for (int index = 0; index < count; index += 4) {
        const FourPixels x = FourPlaces(start.x, step.x, index, width), y = FourPlaces(start.y, step.y, index, height);
        FourPairs upper, lower;
        for (int lane = 0; lane < 4; ++lane) {
            // The high bits of a place choose the pixel, and its low byte stays behind as the
            // weight.
            const Pixel* corner = pixels + (y[lane] >> 8) * width + (x[lane] >> 8);
            upper.Take(lane, corner);
            lower.Take(lane, corner + width);
        }
        const bool isClear = upper.AreClear() && lower.AreClear();
        // Mixes sideways within both rows, then between the rows. Clear surroundings need neither.
        const FourPixels mixed = isClear ? FourPixels{} : MixedFour(upper.MixedAt(x), lower.MixedAt(x), y);
        std::memcpy(line + index, &mixed, sizeof mixed);
    }
}

// The first pixel whose centre is not before the edge. Shapes that share an edge then share no pixel.
int FirstPixelFrom(float edge) {
    // An edge at 2.5 gives pixel 2 and one at 2.6 gives pixel 3, so a shape that ends at 2.6 fills
    // up to pixel 2 and its neighbour starts with 3. The clamp keeps the conversion within the
    // range of an int.
    return static_cast<int>(std::ceil(std::clamp(edge, -1e6f, 1e6f) - 0.5f));
}

struct SoftwarePage final : DevicePage {
    explicit SoftwarePage(Bitmap bitmap) : pixels(std::move(bitmap)) {}

    void Upload(const Bitmap& bitmap, int x, int y) override {
        for (int row = 0; row < bitmap.Height(); ++row) {
            // Nothing is clipped here: the bitmap has to fit into the page at this place.
            std::copy_n(bitmap.Row(row), bitmap.Width(), pixels.Row(y + row) + x);
        }
    }

    Bitmap pixels;
};

using TintChannels = float __attribute__((ext_vector_type(4)));

// What varies linearly over a triangle.
struct Varying {
    Vec2 source;
    TintChannels tint;

    Varying operator+(const Varying& other) const { return {source + other.source, tint + other.tint}; }
    Varying operator-(const Varying& other) const { return {source - other.source, tint - other.tint}; }
    Varying operator*(float factor) const { return {source * factor, tint * factor}; }
};

Varying VaryingOf(const DeviceVertex& vertex) {
    const auto channel = [&](int shift) { return static_cast<float>(vertex.tint >> shift & 255); };
    // The order is blue, green, red, alpha, and TintOf packs them back in the same order.
    return {vertex.source, {channel(0), channel(8), channel(16), channel(24)}};
}

Pixel TintOf(const Varying& value) {
    const auto channel = [&](int index, float limit) {
        return uint32_t(std::clamp(value.tint[index] + 0.5f, 0.0f, limit));
    };
    const uint32_t alpha = channel(3, 255);
    // Rounding could lift a colour slightly above its alpha, which would let the sum in BlendRow
    // carry into the next channel. So alpha comes first and limits the others.
    return channel(0, alpha) | channel(1, alpha) << 8 | channel(2, alpha) << 16 | alpha << 24;
}

class SoftwareDevice final : public RenderDevice {
public:
    // The samplers write in fours, up to three pixels more than asked for, so the line has room
    // for them beyond the widest row.
    SoftwareDevice(int width, int height) : bounds_{0, 0, width, height}, line_(width + 3) {}

    PixelRect Bounds() const override { return bounds_; }

    std::unique_ptr<DevicePage> CreatePage(int width, int height) override { return PageOf(Bitmap(width, height)); }

    std::unique_ptr<DevicePage> PageOf(Bitmap bitmap) override {
        return std::make_unique<SoftwarePage>(std::move(bitmap));
    }

    void BeginFrame(Pixel background) override {
        if (frame_.IsEmpty()) frame_ = Bitmap(bounds_.width, bounds_.height);
        std::fill(frame_.Row(0), frame_.Row(frame_.Height()), background);
        // A new frame starts without the clip of the last one.
        clip_ = bounds_;
    }

    // Kept within the frame, as the drawing code checks its rows and columns against the clip
    // alone.
    void SetClip(const PixelRect& clip) override { clip_ = clip.Intersection(bounds_); }

    void DrawQuad(const DevicePage* page, const DeviceQuad& quad) override {
        const int left = FirstPixelFrom(quad.topLeft.x), top = FirstPixelFrom(quad.topLeft.y);
        const PixelRect area = clip_.Intersection(
            {left, top, FirstPixelFrom(quad.bottomRight.x) - left, FirstPixelFrom(quad.bottomRight.y) - top});
        // Quads without width or height also end here, which keeps the divisions below from
        // dividing by zero.
        if (area.IsEmpty()) return;
        if (!page) {
            // One line of the plain tint serves for all rows. It already holds the colour, so it
            // is blended with white as its tint.
            std::fill_n(line_.data(), area.width, quad.tint);
            for (int y = area.y; y < area.Bottom(); ++y)
                BlendRow(frame_.Row(y) + area.x, line_.data(), area.width, whitePixel);
            return;
        }

        const Vec2 step{(quad.sourceBottomRight.x - quad.sourceTopLeft.x) / (quad.bottomRight.x - quad.topLeft.x),
                        (quad.sourceBottomRight.y - quad.sourceTopLeft.y) / (quad.bottomRight.y - quad.topLeft.y)};
        // Measured from the quad's own edge, so clipping does not shift the picture. A quad from
        // 10 to 20 that shows 0 to 5 has step 0.5; clipped at 14, it starts at 4.5 * 0.5 = 2.25.
        const float sourceX = quad.sourceTopLeft.x + (area.x + 0.5f - quad.topLeft.x) * step.x;
        for (int y = area.y; y < area.Bottom(); ++y) {
            const float sourceY = quad.sourceTopLeft.y + (y + 0.5f - quad.topLeft.y) * step.y;
            BlendRow(frame_.Row(y) + area.x, SampleRow(PixelsOf(page), {sourceX, sourceY}, step.x, area.width),
                     area.width, quad.tint);
        }
    }

    void DrawTriangles(const DevicePage* page, std::span<const DeviceVertex> vertices,
                       std::span<const int> indices) override {
        for (size_t at = 0; at + 2 < indices.size(); at += 3) {
            DrawTriangle(page, vertices[indices[at]], vertices[indices[at + 1]], vertices[indices[at + 2]]);
        }
    }

    // Moves the pixels out instead of copying them, so drawing has to wait for the next
    // BeginFrame.
    Bitmap ReadPixels() override { return std::move(frame_); }
    void Present() override {}

private:
    // The cast holds for pages that came from a SoftwareDevice.
    static const Bitmap& PixelsOf(const DevicePage* page) { return static_cast<const SoftwarePage*>(page)->pixels; }

    // The result points into the source or to line_, so it must be used before the next row is
    // sampled.
    const Pixel* SampleRow(const Bitmap& source, Vec2 start, float step, int count) {
        const int x = static_cast<int>(start.x), y = static_cast<int>(start.y);
        // At full size and on whole pixels each sample falls on a pixel's centre, so the source
        // row can be used without a copy.
        const bool isAligned = step == 1 && start.x - x == 0.5f && start.y - y == 0.5f;
        if (isAligned && x >= 0 && y >= 0 && x + count <= source.Width() && y < source.Height())
            return source.Row(y) + x;
        // A column stretched sideways has one colour for the whole row.
        if (step == 0) {
            std::fill_n(line_.data(), count, source.Sample(start.x, start.y));
        } else {
            SampleScaledRow(source, start, step, count);
        }
        return line_.data();
    }

    // Bitmap::Sample for a whole row: the two source rows are mixed once, not twice for every pixel.
    void SampleScaledRow(const Bitmap& source, Vec2 start, float step, int count) {
        const int fixedY = static_cast<int>(std::clamp(start.y - 0.5f, 0.0f, source.Height() - 1.0f) * 256);
        const Pixel* upper = source.Row(fixedY >> 8);
        const Pixel* lower = source.Row(std::min((fixedY >> 8) + 1, source.Height() - 1));
        const int width = source.Width();
        const auto columnOf = [&](int index) { return int(FourPlaces(start.x, step, index, width)[0] >> 8); };
        // The last group of four may reach up to index count + 2. A mirrored picture has a
        // negative step, so either end can be the leftmost.
        const auto [first, last] = std::minmax({columnOf(0), columnOf(count + 2)});
        const int columns = std::min(last + 2, width) - first;
        // One column more than is mixed, because a pair on the last one reads it, with weight 0.
        // In a source 10 wide, columns 4 to 9 make 6 mixed pixels and a seventh that is just read.
        mixedRow_.resize(std::max<size_t>(mixedRow_.size(), columns + 1));
        Pixel* mixed = mixedRow_.data();
        for (int x = 0; x < columns; ++x) mixed[x] = Mixed(upper[first + x], lower[first + x], fixedY & 255);
        Pixel* line = line_.data();
        for (int index = 0; index < count; index += 4) {
            const FourPixels places = FourPlaces(start.x, step, index, width);
            FourPairs pairs;
            // The mixed row begins at column `first`, not at 0.
            for (int lane = 0; lane < 4; ++lane) pairs.Take(lane, mixed + ((places[lane] >> 8) - first));
            const FourPixels sampled = pairs.MixedAt(places);
            std::memcpy(line + index, &sampled, sizeof sampled);
        }
    }

    void DrawTriangle(const DevicePage* page, DeviceVertex a, DeviceVertex b, DeviceVertex c) {
        // Three swaps sort the corners from top to bottom; the edges below depend on this order.
        if (b.position.y < a.position.y) std::swap(a, b);
        if (c.position.y < b.position.y) std::swap(b, c);
        if (b.position.y < a.position.y) std::swap(a, b);
        const Vec2 ab = b.position - a.position, ac = c.position - a.position;
        const float area = ab.x * ac.y - ac.x * ab.y;
        // Twice the signed area. Slivers are dropped before the division by it, and so is a value
        // that is not a number.
        if (!(std::abs(area) > 1e-4f)) return;

        const Varying origin = VaryingOf(a), toB = VaryingOf(b) - origin, toC = VaryingOf(c) - origin;
        // The change per pixel to the right and down, chosen so that walking along ab adds toB and
        // along ac adds toC. Dividing by the signed area makes it hold for corners in either
        // direction.
        const Varying perX = (toB * ac.y - toC * ab.y) * (1 / area), perY = (toC * ab.x - toB * ac.x) * (1 / area);
        const bool isEvenlyTinted = a.tint == b.tint && b.tint == c.tint;
        const auto edgeAt = [](Vec2 from, Vec2 to, float y) {
            return from.x + (to.x - from.x) * (y - from.y) / (to.y - from.y);
        };

        const int bottom = std::min(FirstPixelFrom(c.position.y), clip_.Bottom());
        for (int y = std::max(FirstPixelFrom(a.position.y), clip_.y); y < bottom; ++y) {
            const float centre = y + 0.5f;
            // The edge from a to c spans all rows, while the other side changes from ab to bc at
            // b. The rows' centres lie between the ends of the chosen edge, so edgeAt does not
            // divide by zero.
            const float one = edgeAt(a.position, c.position, centre);
            const float other =
                centre < b.position.y ? edgeAt(a.position, b.position, centre) : edgeAt(b.position, c.position, centre);
            const int left = std::max(FirstPixelFrom(std::min(one, other)), clip_.x);
            const int count = std::min(FirstPixelFrom(std::max(one, other)), clip_.Right()) - left;
            if (count <= 0) continue;
            // Taken at the centre of the row's first pixel after clipping, so a clipped triangle
            // keeps its picture in place.
            Varying value = origin + perX * (left + 0.5f - a.position.x) + perY * (centre - a.position.y);
            if (page) {
                SampleLine(PixelsOf(page), value.source, perX.source, count, line_.data());
            } else {
                // White leaves the colour to the tint.
                std::fill_n(line_.data(), count, whitePixel);
            }
            // Uneven tints are worked in here pixel by pixel, and BlendRow then gets white so as
            // not to tint twice. An even tint is left to BlendRow, which is faster.
            for (int index = 0; !isEvenlyTinted && index < count; ++index, value = value + perX) {
                if (line_[index] != 0) line_[index] = Tinted(line_[index], TintOf(value));
            }
            BlendRow(frame_.Row(y) + left, line_.data(), count, isEvenlyTinted ? a.tint : whitePixel);
        }
    }

    PixelRect bounds_;
    PixelRect clip_;
    Bitmap frame_;
    // Scratch space for one row, overwritten by the next. SampleScaledRow fills it from mixedRow_,
    // so the two must stay separate.
    std::vector<Pixel> line_;
    std::vector<Pixel> mixedRow_;
};

}  // namespace

std::unique_ptr<RenderDevice> MakeSoftwareDevice(int width, int height) {
    return std::make_unique<SoftwareDevice>(width, height);
}

}  // namespace dezaz
