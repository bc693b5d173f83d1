#pragma once

#include <memory>
#include <span>

#include "engine/gfx/Bitmap.h"

struct SDL_Renderer;

namespace dezaz {

// Pixels that a device can draw from. A page must go before its device does.
class DevicePage {
public:
    virtual ~DevicePage() = default;
    virtual void Upload(const Bitmap& bitmap, int x, int y) = 0;
};

// Positions are in pixels from the top left, of the screen and of the page.
struct DeviceVertex {
    Vec2 position;
    Vec2 source;
    Pixel tint = whitePixel;
};

// An upright rectangle, by far the commonest thing to draw.
struct DeviceQuad {
    Vec2 topLeft, bottomRight;
    Vec2 sourceTopLeft, sourceBottomRight;
    Pixel tint = whitePixel;
};

// Where a frame's pixels end up. Drawing without a page draws the plain tint.
class RenderDevice {
public:
    virtual ~RenderDevice() = default;

    virtual PixelRect Bounds() const = 0;
    virtual std::unique_ptr<DevicePage> CreatePage(int width, int height) = 0;
    // A page that holds just this picture.
    virtual std::unique_ptr<DevicePage> PageOf(Bitmap bitmap) = 0;

    virtual void BeginFrame(Pixel background) = 0;
    virtual void SetClip(const PixelRect& clip) = 0;
    virtual void DrawQuad(const DevicePage* page, const DeviceQuad& quad) = 0;
    virtual void DrawTriangles(const DevicePage* page, std::span<const DeviceVertex> vertices,
                               std::span<const int> indices) = 0;
    // What has been drawn since BeginFrame. It ends the frame in place of Present.
    virtual Bitmap ReadPixels() = 0;
    virtual void Present() = 0;
};

// Draws into memory and needs no display: for tests, screenshots and headless clients.
std::unique_ptr<RenderDevice> MakeSoftwareDevice(int width, int height);

// Draws with a window's renderer, which must outlive the device.
std::unique_ptr<RenderDevice> MakeSdlDevice(SDL_Renderer* renderer);

}  // namespace dezaz
