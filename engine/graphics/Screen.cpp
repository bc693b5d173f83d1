/*
 * Holds the one screen state and ties it to the frame loop: the input phase takes over the
 * device's size, and the draw phase paints and presents the scene if its look revision differs
 * from the last one shown. Resizing, attaching, pausing and invalidating ask for a repaint by
 * forgetting that revision. Captures paint outside this loop and leave the revision and the frame
 * counts as they are.
 */
#include "engine/graphics/Screen.h"

#include "engine/base/Files.h"
#include "engine/base/Global.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Canvas.h"
#include "engine/graphics/ScenePainter.h"
#include "engine/loop/Application.h"
#include "engine/loop/Engine.h"
#include "engine/scene/Scene.h"

namespace dezaz {
namespace {

constexpr double bakingSecondsAFrame = 0.012;
// Something that needs new pictures in every frame must still be shown.
constexpr int mostHeldFrames = 4;

struct ScreenState : Object {
    ScreenState() {
        Global<Application>().pausedChanged.Connect(this, [this](bool paused) {
            isHidden = paused;
            // Forgotten on both changes, so the first draw after resuming repaints even an
            // unchanged scene.
            drawnRevision.reset();
        });
    }

    Vec2 size = Screen::designSize;
    // Declared before the painter built on it, so that the painter is destroyed first.
    std::unique_ptr<RenderDevice> device;
    std::optional<Painter> painter;
    std::optional<std::uint64_t> drawnRevision;
    int presentedFrames = 0;
    int heldFrames = 0;
    bool spreadsBaking = false;
    bool isHidden = false;
};

void FollowDeviceSize() {
    const RenderDevice* device = Global<ScreenState>().device.get();
    // A minimised window has no size; the scene keeps the one it had.
    if (const PixelRect bounds = device ? device->Bounds() : PixelRect(); !bounds.IsEmpty()) {
        Screen::SetSize(bounds.width, bounds.height);
    }
}

void DrawIfChanged() {
    ScreenState& screen = Global<ScreenState>();
    // An empty revision equals no number, so after a reset this test lets the draw through.
    if (!screen.device || screen.isHidden || screen.drawnRevision == SceneObject::LookRevision()) return;
    // Read before painting, so that a change made while painting leads to another draw in the next
    // frame.
    const std::uint64_t revision = SceneObject::LookRevision();
    // Up to four attempts in a row may run out of time, taking the count from 0 to 4; the fifth
    // has no budget and so completes.
    const bool mayWait = screen.spreadsBaking && screen.heldFrames < mostHeldFrames;
    if (!PaintScene(*screen.painter, mayWait ? bakingSecondsAFrame : INFINITY)) {
        // The revision stays as it was, so the next frame tries again.
        ++screen.heldFrames;
        return;
    }
    screen.heldFrames = 0;
    screen.drawnRevision = revision;
    screen.device->Present();
    ++screen.presentedFrames;
}

const FrameStep followDeviceSize(FramePhase::Input, &FollowDeviceSize);
const FrameStep drawIfChanged(FramePhase::Draw, &DrawIfChanged);

}  // namespace

void Screen::Attach(std::unique_ptr<RenderDevice> device) {
    ScreenState& screen = Global<ScreenState>();
    // The old painter must go before the device it was built on.
    screen.painter.reset();
    screen.device = std::move(device);
    if (screen.device) screen.painter.emplace(*screen.device);
    FollowDeviceSize();
    // SetSize returns early for an unchanged size, so a new device needs this to get its first
    // picture.
    Invalidate();
}

void Screen::SpreadBaking() {
    Global<ScreenState>().spreadsBaking = true;
}

void Screen::SetSize(int width, int height) {
    Expect(width > 0 && height > 0, "A screen cannot be {} by {} pixels", width, height);
    const Vec2 size{static_cast<float>(width), static_cast<float>(height)};
    // The input step comes here every frame, and an unchanged size ends here. A new one is already
    // stored when the canvases refit.
    if (std::exchange(Global<ScreenState>().size, size) == size) return;
    for (Canvas* canvas : Scene::FindAll<Canvas>()) canvas->FitToScreen();
    Invalidate();
}

void Screen::Invalidate() {
    Global<ScreenState>().drawnRevision.reset();
}

int Screen::PresentedFrames() {
    return Global<ScreenState>().presentedFrames;
}

Vec2 Screen::Size() {
    return Global<ScreenState>().size;
}

float Screen::Aspect() {
    return Size().x / Size().y;
}

float Screen::DesignScale() {
    // The tighter side decides: 1080 by 2400 pixels gives the smaller of 1 and 1.25, so 1.
    return std::min(Size().x / designSize.x, Size().y / designSize.y);
}

Vec2 Screen::ToWorld(Vec2 screenPoint) {
    return Camera::View().Min() + screenPoint / Camera::PixelsPerUnit();
}

Vec2 Screen::FromWorld(Vec2 worldPoint) {
    return (worldPoint - Camera::View().Min()) * Camera::PixelsPerUnit();
}

Bitmap Screen::Capture() {
    ScreenState& screen = Global<ScreenState>();
    if (screen.device) {
        // Painted without a budget, so the picture is complete, and not presented.
        PaintScene(*screen.painter);
        return screen.device->ReadPixels();
    }
    // Without a device, a temporary software one of the screen's size is painted and let go on
    // return.
    const auto device = MakeSoftwareDevice(static_cast<int>(screen.size.x), static_cast<int>(screen.size.y));
    Painter painter(*device);
    PaintScene(painter);
    return device->ReadPixels();
}

Result<> Screen::SaveScreenshot(const std::string& path) {
    return WriteFileAtomically(path, EncodePng(Capture()));
}

}  // namespace dezaz
