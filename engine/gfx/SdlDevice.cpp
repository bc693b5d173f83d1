/*
 * Draws through an SDL renderer and gathers triangles of the same page into one batch, so that
 * many quads cost one SDL call. DrawQuad turns a quad into two triangles, DrawTriangles appends
 * them, and Flush sends them when the page or the clip changes, when the batched page is
 * destroyed, or when the frame is read or presented. A frame has to end with Present or
 * ReadPixels, or its last batch would spill into the next one. If the renderer refuses the blend
 * mode for premultiplied pixels, textures and vertex colours are both converted to straight alpha.
 */
#include <SDL.h>

#include "engine/base/Error.h"
#include "engine/gfx/RenderDevice.h"

namespace dezaz {
namespace {

class SdlDevice final : public RenderDevice {
public:
    explicit SdlDevice(SDL_Renderer* renderer) : renderer_(renderer) {
        // The same sum as Over: the source plus the target times one minus the source's alpha, for
        // colour and alpha alike.
        blendMode_ = SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                                SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                                SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
        // SDL's own software renderer, the last resort of a machine without a graphics driver, refuses it.
        if (SDL_SetRenderDrawBlendMode(renderer_, blendMode_) != 0) blendMode_ = SDL_BLENDMODE_BLEND;
        // SDL uses this mode for triangles without a texture. Textures carry their own, which Page
        // sets.
        SDL_SetRenderDrawBlendMode(renderer_, blendMode_);
    }

    PixelRect Bounds() const override {
        PixelRect bounds;
        SDL_GetRendererOutputSize(renderer_, &bounds.width, &bounds.height);
        return bounds;
    }

    std::unique_ptr<DevicePage> CreatePage(int width, int height) override {
        return std::make_unique<Page>(*this, width, height);
    }

    std::unique_ptr<DevicePage> PageOf(Bitmap bitmap) override {
        auto page = CreatePage(bitmap.Width(), bitmap.Height());
        page->Upload(bitmap, 0, 0);
        return page;
    }

    void BeginFrame(Pixel background) override {
        const SDL_Color color = ColorOf(background);
        // The clip of the last frame would otherwise stay in force.
        SDL_RenderSetClipRect(renderer_, nullptr);
        SDL_SetRenderDrawColor(renderer_, color.r, color.g, color.b, 255);
        SDL_RenderClear(renderer_);
    }

    void SetClip(const PixelRect& clip) override {
        // Triangles already in the batch belong under the old clip, so they must be drawn before
        // it changes.
        Flush();
        const SDL_Rect area{clip.x, clip.y, clip.width, clip.height};
        SDL_RenderSetClipRect(renderer_, &area);
    }

    void DrawQuad(const DevicePage* page, const DeviceQuad& quad) override {
        auto [from, to, sourceFrom, sourceTo, tint] = quad;
        // SDL's software renderer draws nothing from a source without width, which is how one column is stretched.
        if (sourceFrom.x == sourceTo.x) {
            // A column at 7.5 becomes the range from 7 to 8, still centred on the same pixel.
            sourceFrom.x -= 0.5f;
            sourceTo.x += 0.5f;
        }
        // Clockwise from the top left; the two triangles share the diagonal to the bottom right.
        const DeviceVertex corners[] = {{from, sourceFrom, tint},
                                        {{to.x, from.y}, {sourceTo.x, sourceFrom.y}, tint},
                                        {to, sourceTo, tint},
                                        {{from.x, to.y}, {sourceFrom.x, sourceTo.y}, tint}};
        constexpr int indices[] = {0, 1, 2, 0, 2, 3};
        DrawTriangles(page, corners, indices);
    }

    void DrawTriangles(const DevicePage* page, std::span<const DeviceVertex> vertices,
                       std::span<const int> indices) override {
        if (page != batchPage_) Flush();
        // The cast holds for pages made by an SdlDevice and for null, which stands for plain
        // colour.
        batchPage_ = static_cast<const Page*>(page);
        const Vec2 size = page ? batchPage_->size : Vec2{1, 1};
        // Indices count from the start of the batch, so they are shifted before the new vertices
        // go in. A second quad, after four vertices, gets 4, 5, 6, 4, 6, 7.
        for (const int index : indices) indices_.push_back(static_cast<int>(vertices_.size()) + index);
        for (const auto& [position, source, tint] : vertices) {
            // SDL wants texture coordinates as fractions of the texture, while ours are in pixels.
            vertices_.push_back({{position.x, position.y}, ColorOf(tint), {source.x / size.x, source.y / size.y}});
        }
    }

    Bitmap ReadPixels() override {
        Flush();
        const PixelRect bounds = Bounds();
        Bitmap picture(bounds.width, bounds.height);
        // The format matches the layout of Pixel, so SDL can write straight into the bitmap's
        // rows.
        const int status = SDL_RenderReadPixels(renderer_, nullptr, SDL_PIXELFORMAT_ARGB8888, picture.Row(0),
                                                bounds.width * static_cast<int>(sizeof(Pixel)));
        Expect(status == 0, "The screen cannot be read: {}", SDL_GetError());
        return picture;
    }

    void Present() override {
        Flush();
        SDL_RenderPresent(renderer_);
    }

private:
    struct Page final : DevicePage {
        Page(SdlDevice& owner, int width, int height) : device(owner), size{float(width), float(height)} {
            texture =
                SDL_CreateTexture(device.renderer_, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
            Expect(texture != nullptr, "No texture of {} by {} pixels: {}", width, height, SDL_GetError());
            SDL_SetTextureBlendMode(texture, device.blendMode_);
            SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
        }

        ~Page() override {
            // Triangles that wait in the batch still need the texture, so they are drawn before it
            // goes. This is why a page must not outlive its device.
            if (device.batchPage_ == this) device.Flush();
            SDL_DestroyTexture(texture);
        }

        void Upload(const Bitmap& bitmap, int x, int y) override {
            // Stays empty when the pixels can go up as they are, which saves a copy of the bitmap.
            Bitmap converted;
            if (device.NeedsStraightAlpha()) {
                converted = bitmap;
                std::transform(bitmap.Row(0), bitmap.Row(bitmap.Height()), converted.Row(0), Straight);
            }
            const SDL_Rect area{x, y, bitmap.Width(), bitmap.Height()};
            SDL_UpdateTexture(texture, &area, (converted.IsEmpty() ? bitmap : converted).Row(0),
                              bitmap.Width() * static_cast<int>(sizeof(Pixel)));
        }

        SdlDevice& device;
        Vec2 size;
        SDL_Texture* texture = nullptr;
    };

    // The blend mode equals this one after the constructor's fallback. Page and ColorOf both ask
    // here, as a texture and its tint must be in the same form.
    bool NeedsStraightAlpha() const { return blendMode_ == SDL_BLENDMODE_BLEND; }

    SDL_Color ColorOf(Pixel pixel) const {
        if (NeedsStraightAlpha()) pixel = Straight(pixel);
        return {Uint8(pixel >> 16), Uint8(pixel >> 8), Uint8(pixel), Uint8(pixel >> 24)};
    }

    void Flush() {
        if (!indices_.empty()) {
            SDL_RenderGeometry(renderer_, batchPage_ ? batchPage_->texture : nullptr, vertices_.data(),
                               static_cast<int>(vertices_.size()), indices_.data(), static_cast<int>(indices_.size()));
        }
        vertices_.clear();
        indices_.clear();
        // With the page forgotten, its destructor has nothing left to flush.
        batchPage_ = nullptr;
    }

    SDL_Renderer* renderer_;
    SDL_BlendMode blendMode_;
    const Page* batchPage_ = nullptr;
    std::vector<SDL_Vertex> vertices_;
    std::vector<int> indices_;
};

}  // namespace

std::unique_ptr<RenderDevice> MakeSdlDevice(SDL_Renderer* renderer) {
    return std::make_unique<SdlDevice>(renderer);
}

}  // namespace dezaz
