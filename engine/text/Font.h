#pragma once

#include <map>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/gfx/Bitmap.h"

struct FT_FaceRec_;
struct FT_LibraryRec_;
struct hb_buffer_t;
struct hb_font_t;

namespace dezaz {

// A rendered glyph, placed relative to its origin on the baseline. Emoji have colours instead of coverage.
struct GlyphImage {
    PixelRect area;
    std::vector<uint8_t> coverage;
    Bitmap colors;
};

class Font {
public:
    // Shaping works at this size and is scaled afterwards, so a text breaks alike on every screen.
    static constexpr int shapingSize = 2048;

    Font(FT_LibraryRec_* library, const std::string& path);
    ~Font();
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;

    bool Has(char32_t character) const;
    bool HasColors() const;
    hb_font_t* Shaper() const { return shaper_; }
    // As a share of the size. Lines are centred by it: the font's own box makes Persian sit too high.
    float AlefHeight() const { return alefHeight_; }

    // Sizes are in pixels; `quarter` moves the glyph right by quarters of a pixel. Valid until the next call.
    const GlyphImage& Render(uint32_t glyph, float size, float outline, int quarter);

private:
    GlyphImage RenderOutline(uint32_t glyph, float size, float outline, int quarter);
    GlyphImage RenderColors(uint32_t glyph, float size);

    FT_FaceRec_* face_ = nullptr;
    hb_font_t* shaper_ = nullptr;
    float alefHeight_ = 0.68f;
    std::unordered_map<uint64_t, GlyphImage> images_;
    size_t imagePixels_ = 0;
};

// The fonts of the assets folder, opened on first use. Reached through Global<FontLibrary>().
class FontLibrary {
public:
    FontLibrary();
    ~FontLibrary();

    // Fails when there is no such font.
    Font& Get(const std::string& name);
    // The font to show a character in: `preferred` if it can, else the first fallback that can.
    Font& For(char32_t character, Font& preferred);
    Font* ForEmoji(char32_t character);

    hb_buffer_t* ShapingBuffer() const { return buffer_; }

private:
    const std::vector<Font*>& Fallbacks();
    Font& Open(const std::string& name, const std::string& path);

    FT_LibraryRec_* library_ = nullptr;
    hb_buffer_t* buffer_ = nullptr;
    std::map<std::string, Font> fonts_;
    std::vector<Font*> fallbacks_;
};

}  // namespace dezaz
