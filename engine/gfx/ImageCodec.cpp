/*
 * Translates between image files and premultiplied bitmaps. For decoding, the header is parsed
 * here first; it yields the size to check and the one decoder that may see the data, whose surface
 * is then converted straight into the bitmap's memory. Encoding undoes the premultiplication,
 * filters and compresses row by row, and wraps the result in PNG chunks.
 */
#include "engine/gfx/ImageCodec.h"

#include <SDL_image.h>
#include <zlib.h>

#include <memory>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/Format.h"

namespace dezaz {
namespace {

constexpr std::string_view pngSignature = "\x89PNG\r\n\x1A\n";

using OwnedSurface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

struct ImageHeader {
    // The decoder belongs to the format whose header was read, so the size that was checked and
    // the decoding go by the same format.
    SDL_Surface* (*load)(SDL_RWops*);
    int64_t width, height;
};

int64_t BigEndianAt(std::string_view bytes, size_t offset, int count) {
    int64_t value = 0;
    // The cast to an unsigned byte matters: a negative char would set the higher bits of the
    // value.
    for (const char byte : bytes.substr(offset, count)) value = value << 8 | static_cast<uint8_t>(byte);
    return value;
}

// Unlike its counterpart, this indexes without a length check. The furthest reads end at byte 30,
// the minimum that ReadImageHeader demands.
int64_t LittleEndianAt(std::string_view bytes, size_t offset, int count) {
    int64_t value = 0;
    while (count-- > 0) value = value << 8 | static_cast<uint8_t>(bytes[offset + count]);
    return value;
}

std::optional<ImageHeader> ReadJpegHeader(std::string_view bytes) {
    // The walk begins behind the two-byte signature. The 9 bytes asked for reach to the end of the
    // width field, so a frame header is read in full or not at all.
    for (size_t at = 2; at + 9 <= bytes.size() && bytes[at] == '\xFF';) {
        const auto marker = static_cast<uint8_t>(bytes[at + 1]);
        // C4, C8 and CC lie among the frame markers but do not start a frame, so their bytes must
        // not be taken for a size.
        const bool startsFrame = (marker & 0xF0) == 0xC0 && marker != 0xC4 && marker != 0xC8 && marker != 0xCC;
        if (startsFrame)
            return ImageHeader{IMG_LoadJPG_RW, BigEndianAt(bytes, at + 7, 2), BigEndianAt(bytes, at + 5, 2)};
        // Markers without a length have no business here; skipping them differently from the decoder would
        // let a file show us one size and the decoder another.
        if (marker < 0xC0 || (marker >= 0xD0 && marker <= 0xDA)) break;
        // A segment's length counts its own two bytes but not the marker's: a segment at 2 with
        // length 16 leads to 20. FF as a marker is padding, so the walk moves on by one byte. Even
        // a length of 0 advances, so the loop ends.
        at += marker == 0xFF ? 1 : 2 + BigEndianAt(bytes, at + 2, 2);
    }
    return std::nullopt;
}

ImageHeader ReadWebpHeader(std::string_view bytes) {
    // The extended and lossless forms store each side less one, so a width of 100 is stored as 99.
    if (bytes[15] == 'X') return {IMG_LoadWEBP_RW, LittleEndianAt(bytes, 24, 3) + 1, LittleEndianAt(bytes, 27, 3) + 1};
    if (bytes[15] == 'L') {
        const int64_t bits = LittleEndianAt(bytes, 21, 4);
        return {IMG_LoadWEBP_RW, (bits & 0x3FFF) + 1, (bits >> 14 & 0x3FFF) + 1};
    }
    // The lossy form stores the sides as they are, in 14 bits; the two bits above them are a
    // scaling hint and are masked off.
    return {IMG_LoadWEBP_RW, LittleEndianAt(bytes, 26, 2) & 0x3FFF, LittleEndianAt(bytes, 28, 2) & 0x3FFF};
}

std::optional<ImageHeader> ReadImageHeader(std::string_view bytes) {
    // This one check covers the fixed offsets of the PNG and WebP headers; the JPEG walk checks
    // its own.
    if (bytes.size() < 30) return std::nullopt;
    if (bytes.starts_with(pngSignature) && bytes.substr(12, 4) == "IHDR") {
        return ImageHeader{IMG_LoadPNG_RW, BigEndianAt(bytes, 16, 4), BigEndianAt(bytes, 20, 4)};
    }
    if (bytes.starts_with("\xFF\xD8")) return ReadJpegHeader(bytes);
    if (bytes.starts_with("RIFF") && bytes.substr(8, 7) == "WEBPVP8") return ReadWebpHeader(bytes);
    return std::nullopt;
}

void AppendBigEndian(std::string& bytes, uint32_t value) {
    for (int shift = 24; shift >= 0; shift -= 8) bytes += static_cast<char>(value >> shift);
}

void AppendPngChunk(std::string& file, std::string_view type, std::string_view data) {
    AppendBigEndian(file, data.size());
    // The length written before counts the data alone, while the checksum covers the type too, so
    // it starts here.
    const size_t begin = file.size();
    file.append(type).append(data);
    AppendBigEndian(file, crc32(0, reinterpret_cast<const Bytef*>(file.data() + begin), file.size() - begin));
}

// Each byte as its difference from the pixel to the left, which suits gradients and flat colour.
void FilterPngRow(const Pixel* pixels, int count, Bytef* out) {
    *out++ = 1;
    uint32_t previous = 0;
    for (int x = 0; x < count; ++x) {
        // PNG stores colours that are not multiplied by alpha.
        const uint32_t pixel = Straight(pixels[x]);
        // The shifts put out red, green, blue, alpha. Differences wrap around at 256, so going
        // from 12 to 10 gives 254, and the reader's addition wraps back.
        for (const int shift : {16, 8, 0, 24}) *out++ = static_cast<Bytef>((pixel >> shift) - (previous >> shift));
        previous = pixel;
    }
}

// Row by row, so that no second and third copy of the picture is made.
std::string PackedPngRows(const Bitmap& bitmap) {
    z_stream stream{};
    Expect(deflateInit(&stream, Z_BEST_SPEED) == Z_OK, "The image cannot be compressed");
    // Created once the stream is set up, this releases it on return and also when an append
    // throws.
    const std::unique_ptr<z_stream, decltype(&deflateEnd)> closer(&stream, deflateEnd);
    std::string packed;
    const auto pack = [&](int flush) {
        char piece[16384];
        do {
            stream.next_out = reinterpret_cast<Bytef*>(piece);
            stream.avail_out = sizeof piece;
            deflate(&stream, flush);
            // A full piece may mean that more output is waiting. When a piece has room left, zlib
            // has consumed the whole row, and the buffer can be reused for the next.
            packed.append(piece, sizeof piece - stream.avail_out);
        } while (stream.avail_out == 0);
    };
    std::vector<Bytef> row(bitmap.Width() * 4 + 1);
    for (int y = 0; y < bitmap.Height(); ++y) {
        FilterPngRow(bitmap.Row(y), bitmap.Width(), row.data());
        stream.next_in = row.data();
        stream.avail_in = row.size();
        pack(Z_NO_FLUSH);
    }
    // No input is left here; this brings out what zlib still holds, along with the end of the
    // stream.
    pack(Z_FINISH);
    return packed;
}

}  // namespace

Result<Bitmap> DecodeImage(std::string_view bytes) {
    const std::optional<ImageHeader> header = ReadImageHeader(bytes);
    if (!header) return Failure{"The data is no PNG, JPEG or WebP image"};
    // The sides are tested first, so the product is formed from numbers up to 8192 and cannot
    // overflow. 8192 by 2048 just passes.
    if (std::max(header->width, header->height) > maximumImageSide ||
        header->width * header->height > maximumImagePixels) {
        return Failure{Format("An image of {} by {} pixels is too large", header->width, header->height)};
    }

    // The decoders would set themselves up on first use, but not safely from two threads.
    [[maybe_unused]] static const int decoders = IMG_Init(IMG_INIT_PNG | IMG_INIT_JPG | IMG_INIT_WEBP);
    SDL_RWops* stream = SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size()));
    const OwnedSurface loaded(header->load(stream), SDL_FreeSurface);
    SDL_RWclose(stream);
    if (!loaded) return Failure{Format("The image is damaged: {}", IMG_GetError())};

    // The size comes from the decoded surface, not from the header, so the blit fits the memory.
    Bitmap bitmap(loaded->w, loaded->h);
    // The surface borrows the bitmap's pixels and does not free them, so the blit writes directly
    // into the result.
    const OwnedSurface target(SDL_CreateRGBSurfaceWithFormatFrom(bitmap.Row(0), loaded->w, loaded->h, 32, loaded->w * 4,
                                                                 SDL_PIXELFORMAT_ARGB8888),
                              SDL_FreeSurface);
    // Otherwise a picture with alpha would be blended onto the empty target instead of copied with
    // its alpha.
    SDL_SetSurfaceBlendMode(loaded.get(), SDL_BLENDMODE_NONE);
    if (SDL_BlitSurface(loaded.get(), nullptr, target.get(), nullptr) != 0) {
        return Failure{Format("The image cannot be converted: {}", SDL_GetError())};
    }
    std::transform(bitmap.Row(0), bitmap.Row(bitmap.Height()), bitmap.Row(0),
                   [](uint32_t pixel) { return Premultiplied(pixel); });
    return bitmap;
}

PixelRect ImageBounds(std::string_view bytes) {
    // The header alone decides, so a file whose pixel data is damaged still gets its size.
    const std::optional<ImageHeader> header = ReadImageHeader(bytes);
    return header ? PixelRect{0, 0, static_cast<int>(header->width), static_cast<int>(header->height)} : PixelRect{};
}

std::string EncodePng(const Bitmap& bitmap) {
    std::string header;
    AppendBigEndian(header, bitmap.Width());
    AppendBigEndian(header, bitmap.Height());
    header.append({8, 6, 0, 0, 0});  // 8 bits a channel, colour with alpha, not interlaced.

    std::string file(pngSignature);
    AppendPngChunk(file, "IHDR", header);
    AppendPngChunk(file, "IDAT", PackedPngRows(bitmap));
    AppendPngChunk(file, "IEND", {});
    return file;
}

}  // namespace dezaz
