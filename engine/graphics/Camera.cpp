/*
 * Turns the camera enabled last into a scale and a view of the world. Cameras join a shared list
 * when enabled and leave it when disabled, so Main() falls back to the one before. The view is
 * worked out anew at each call and is centred on the camera.
 */
#include "engine/graphics/Camera.h"

#include "engine/base/Global.h"
#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(Camera, Base(Visual), orthographicSize_)

namespace {

struct EnabledCameras {
    std::vector<Camera*> all;
};

}  // namespace

Camera* Camera::Main() {
    const auto& cameras = Global<EnabledCameras>().all;
    return cameras.empty() ? nullptr : cameras.back();
}

Rect Camera::View() {
    const Vec2 size = Screen::Size() / PixelsPerUnit();
    const Vec2 corner = (Main() ? Main()->GetTransform().WorldPosition() : Vec2{}) - size / 2;
    return {corner.x, corner.y, size.x, size.y};
}

float Camera::PixelsPerUnit() {
    const Camera* camera = Main();
    // On a screen 1000 pixels high, a size of 5 shows 10 units at 100 pixels each.
    return camera && camera->orthographicSize_ > 0 ? Screen::Size().y / (2 * camera->orthographicSize_)
                                                   : Screen::DesignScale();
}

float Camera::Aspect() const {
    return Screen::Aspect();
}

void Camera::OnEnabled() {
    Global<EnabledCameras>().all.push_back(this);
}

void Camera::OnDisabled() {
    std::erase(Global<EnabledCameras>().all, this);
}

}  // namespace dezaz
