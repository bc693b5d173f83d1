#pragma once

#include <optional>
#include <string_view>

#include "engine/base/Math.h"
#include "engine/base/Result.h"

namespace dezaz {

class SceneObject;

// The attributes that every element of a template may have.
class Placement {
public:
    static bool IsAttribute(std::string_view name);

    Result<> Set(std::string_view name, std::string_view text);
    void ApplyTo(SceneObject& object) const;

private:
    Result<> SetAnchor(std::string_view text);
    Result<> SetMargin(std::string_view text);

    bool active_ = true;
    Vec2 anchorMin_{0.5f, 0.5f};
    Vec2 anchorMax_{0.5f, 0.5f};
    std::optional<Vec2> pivot_;
    std::optional<float> size_[2];
    Vec2 position_;
    // Left and bottom, then right and top.
    Vec2 marginMin_;
    Vec2 marginMax_;
    Vec2 scale_{1, 1};
    float rotation_ = 0;
};

}  // namespace dezaz
