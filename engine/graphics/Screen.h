#pragma once

#include <memory>
#include <string>

#include "engine/base/Result.h"
#include "engine/gfx/RenderDevice.h"

// The picture of the scene. Points of the screen are pixels from its bottom left, y upwards.
namespace dezaz::Screen {

inline constexpr Vec2 designSize{1080, 1920};

// From now on every frame in which something changed is drawn and presented there, and the screen has the device's
// size. Null lets the device go. Without one nothing is drawn but captures.
void Attach(std::unique_ptr<RenderDevice> device);
// From now on a screen with many new pictures is baked over a few frames, while the last picture stays. For runs in
// real time: it makes the number of presented frames depend on the machine.
void SpreadBaking();
// For a screen without a device, which begins at the design size.
void SetSize(int width, int height);
// For when a window has lost its content.
void Invalidate();
// Counts the frames presented; when a step left it unchanged, the host has not waited for the display.
int PresentedFrames();

Vec2 Size();
float Aspect();
// Pixels for one design unit, such that the whole design size fits.
float DesignScale();

Vec2 ToWorld(Vec2 screenPoint);
Vec2 FromWorld(Vec2 worldPoint);

// The scene as it is now; layout is that of the last frame.
Bitmap Capture();
Result<> SaveScreenshot(const std::string& path);

}  // namespace dezaz::Screen
