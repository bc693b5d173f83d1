/*
 * Opens each font file with both FreeType, which draws, and HarfBuzz, which shapes, and turns
 * glyph ids into small images. A library owns the fonts by name and finds one that has a given
 * character, going through the fallback folder when the wanted font lacks it. Glyph ids belong to
 * one font, so an id from a font's shaper must be rendered by that same font. Rendering sets the
 * size of the shared FreeType face and fills a cache, so calls on one font must not overlap.
 */
#include "engine/text/Font.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <hb.h>

#include <cmath>

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Format.h"
#include "engine/gfx/TileKey.h"
#include "engine/text/TextStyle.h"

namespace dezaz {
namespace {

constexpr size_t glyphCachePixels = 4'000'000;

// Replaces the glyph by its outer border, a fuller shape that covers the letter too. The stroker
// takes its radius in 1/64 pixel, so a width of 1.5 becomes 96. Without a stroker the glyph stays
// as it was.
void StrokeGlyph(FT_Glyph& glyph, float width) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(glyph->library, &stroker) != 0) return;
    FT_Stroker_Set(stroker, std::lround(width * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
    FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
    FT_Stroker_Done(stroker);
}

}  // namespace

Font::Font(FT_Library library, const std::string& path) {
    Expect(FT_New_Face(library, path.c_str(), 0, &face_) == 0, "The font {} cannot be opened", path);
    hb_blob_t* file = hb_blob_create_from_file(path.c_str());
    hb_face_t* face = hb_face_create(file, 0);
    shaper_ = hb_font_create(face);
    // The font keeps a reference to the face and the face one to the blob, so both outlive these
    // local references.
    hb_face_destroy(face);
    hb_blob_destroy(file);
    hb_font_set_scale(shaper_, shapingSize, shapingSize);

    hb_codepoint_t alef = 0;
    hb_glyph_extents_t extents;
    // The default height stays when the font has no alef or no extents for it. A bearing of 1434
    // at the shaping size of 2048 gives 0.70.
    if (hb_font_get_nominal_glyph(shaper_, U'ا', &alef) && hb_font_get_glyph_extents(shaper_, alef, &extents)) {
        alefHeight_ = static_cast<float>(extents.y_bearing) / shapingSize;
    }
}

Font::~Font() {
    hb_font_destroy(shaper_);
    FT_Done_Face(face_);
}

bool Font::Has(char32_t character) const {
    return FT_Get_Char_Index(face_, character) != 0;
}

bool Font::HasColors() const {
    return FT_HAS_COLOR(face_);
}

const GlyphImage& Font::Render(uint32_t glyph, float size, float outline, int quarter) {
    // Outline and quarter do not change a colour glyph, so they are left out of its key and one
    // image serves them all.
    const uint64_t key = (HasColors() ? TileKey::Of(glyph, size) : TileKey::Of(glyph, size, outline, quarter)).Value();
    if (const auto known = images_.find(key); known != images_.end()) return known->second;
    // Checked before the new image is stored, so the image returned below survives this call,
    // while references from earlier calls may die here. The total can pass the limit by one image.
    if (imagePixels_ > glyphCachePixels) {
        images_.clear();
        imagePixels_ = 0;
    }
    GlyphImage image = HasColors() ? RenderColors(glyph, size) : RenderOutline(glyph, size, outline, quarter);
    imagePixels_ += image.area.width * image.area.height;
    return images_[key] = std::move(image);
}

GlyphImage Font::RenderOutline(uint32_t glyph, float size, float outline, int quarter) {
    FT_Glyph shape = nullptr;
    // Sizes are in 1/64 point, and at 72 dots per inch a point is a pixel. A failure gives an
    // empty image, which is cached like any other and so not tried again at once.
    if (FT_Set_Char_Size(face_, 0, std::lround(size * 64), 72, 72) != 0 ||
        FT_Load_Glyph(face_, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0 ||
        FT_Get_Glyph(face_->glyph, &shape) != 0) {
        return {};
    }
    if (outline > 0) StrokeGlyph(shape, outline);

    GlyphImage image;
    // In 1/64 pixel: quarter 3 moves the glyph by 48, which is 0.75 pixels.
    FT_Vector shift{quarter * 16, 0};
    if (FT_Glyph_To_Bitmap(&shape, FT_RENDER_MODE_NORMAL, &shift, true) == 0) {
        const auto* rendered = reinterpret_cast<FT_BitmapGlyph>(shape);
        const FT_Bitmap& bitmap = rendered->bitmap;
        // FreeType measures the top upwards from the baseline, areas run downwards, hence the
        // sign.
        image.area = {rendered->left, -rendered->top, static_cast<int>(bitmap.width), static_cast<int>(bitmap.rows)};
        for (int y = 0; y < image.area.height; ++y) {
            // Rows in the bitmap may be padded, so they are copied one by one; coverage holds
            // exactly width bytes a row.
            const uint8_t* row = bitmap.buffer + y * bitmap.pitch;
            image.coverage.insert(image.coverage.end(), row, row + bitmap.width);
        }
    }
    // A successful conversion has already freed the outline, so this releases whichever glyph is
    // left.
    FT_Done_Glyph(shape);
    return image;
}

// Colour fonts hold either layered outlines or pictures of one fixed size, which have to be scaled.
GlyphImage Font::RenderColors(uint32_t glyph, float size) {
    const bool isFixed = FT_HAS_FIXED_SIZES(face_);
    const FT_Error sized =
        isFixed ? FT_Select_Size(face_, 0) : FT_Set_Char_Size(face_, 0, std::lround(size * 64), 72, 72);
    if (sized != 0 || FT_Load_Glyph(face_, glyph, FT_LOAD_COLOR | FT_LOAD_RENDER) != 0) return {};
    const FT_Bitmap& source = face_->glyph->bitmap;
    if (source.pixel_mode != FT_PIXEL_MODE_BGRA) return {};

    Bitmap colors(source.width, source.rows);
    for (int y = 0; y < colors.Height(); ++y) {
        std::copy_n(reinterpret_cast<const Pixel*>(source.buffer + y * source.pitch), source.width, colors.Row(y));
    }
    // A picture made for 128 pixels and shown at 32 gets a scale of 0.25, so its offsets and sides
    // shrink to a quarter.
    const float scale = isFixed ? size / face_->size->metrics.y_ppem : 1;
    const auto scaled = [scale](int pixels) { return static_cast<int>(std::lround(pixels * scale)); };
    const PixelRect area{scaled(face_->glyph->bitmap_left), -scaled(face_->glyph->bitmap_top), scaled(colors.Width()),
                         scaled(colors.Height())};
    return {.area = area, .colors = colors.Resized(area.width, area.height)};
}

FontLibrary::FontLibrary() : buffer_(hb_buffer_create()) {
    Expect(FT_Init_FreeType(&library_) == 0, "FreeType cannot be started");
}

FontLibrary::~FontLibrary() {
    // Fonts must close their faces while the library still exists; left to the member's own
    // destruction, they would do so after it is gone.
    fonts_.clear();
    FT_Done_FreeType(library_);
    hb_buffer_destroy(buffer_);
}

Font& FontLibrary::Get(const std::string& name) {
    const auto known = fonts_.find(name);
    return known != fonts_.end() ? known->second : Open(name, Format("{}/fonts/{}.ttf", AssetsFolder(), name));
}

Font& FontLibrary::Open(const std::string& name, const std::string& path) {
    // Built in place, as a font cannot be copied. Map entries do not move, so references and
    // fallback pointers stay valid as more fonts are opened.
    return fonts_.try_emplace(name, library_, path).first->second;
}

Font& FontLibrary::For(char32_t character, Font& preferred) {
    if (preferred.Has(character)) return preferred;
    // The title font lacks many signs that the text font has, and that one matches it best.
    if (Font& text = Get(TextStyle().font); text.Has(character)) return text;
    for (Font* font : Fallbacks()) {
        if (font->Has(character)) return *font;
    }
    // No font has the character, so the preferred one shows its sign for a missing glyph.
    return preferred;
}

// Null when no colour font has the character; the caller then has to choose an ordinary font.
Font* FontLibrary::ForEmoji(char32_t character) {
    for (Font* font : Fallbacks()) {
        if (font->HasColors() && font->Has(character)) return font;
    }
    return nullptr;
}

const std::vector<Font*>& FontLibrary::Fallbacks() {
    if (!fallbacks_.empty()) return fallbacks_;
    const std::string folder = AssetsFolder() + "/fonts/fallback/";
    for (const std::string& file : ListFiles(folder)) {
        if (file.ends_with(".ttf") || file.ends_with(".otf")) fallbacks_.push_back(&Open(file, folder + file));
    }
    return fallbacks_;
}

}  // namespace dezaz
