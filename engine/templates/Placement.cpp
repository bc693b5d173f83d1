/*
 * Collects the layout attributes of a template element as text and turns them into the transform
 * and active flag of a scene object. Set checks and stores one attribute at a time, and ApplyTo
 * combines them afterwards, because what a margin, a size or an absent pivot means depends on the
 * final anchors. Attributes can therefore come in any order, except that of two which write the
 * same member, such as size and width, the later one wins.
 */
#include "engine/templates/Placement.h"

#include <algorithm>

#include "engine/reflect/ValueCodecs.h"
#include "engine/scene/SceneObject.h"

namespace dezaz {
namespace {

struct AnchorPreset {
    std::string_view name;
    Vec2 min;
    Vec2 max;
};

constexpr AnchorPreset anchorPresets[] = {
    {"center", {0.5f, 0.5f}, {0.5f, 0.5f}}, {"top", {0.5f, 1}, {0.5f, 1}},
    {"bottom", {0.5f, 0}, {0.5f, 0}},       {"left", {0, 0.5f}, {0, 0.5f}},
    {"right", {1, 0.5f}, {1, 0.5f}},        {"top-left", {0, 1}, {0, 1}},
    {"top-right", {1, 1}, {1, 1}},          {"bottom-left", {0, 0}, {0, 0}},
    {"bottom-right", {1, 0}, {1, 0}},       {"fill", {0, 0}, {1, 1}},
    {"fill-x", {0, 0.5f}, {1, 0.5f}},       {"fill-y", {0.5f, 0}, {0.5f, 1}},
    {"fill-top", {0, 1}, {1, 1}},           {"fill-bottom", {0, 0}, {1, 0}},
    {"fill-left", {0, 0}, {0, 1}},          {"fill-right", {1, 0}, {1, 1}},
};

constexpr std::string_view placementAttributes[] = {"active", "anchor", "margin",   "pivot", "size", "width",
                                                    "height", "scale",  "position", "x",     "y",    "rotation"};

// An object anchored to an edge grows away from it.
float PivotForAnchors(float min, float max) {
    // Each axis is judged by itself: anchors 1 and 1 give pivot 1, while a stretched axis (0 and
    // 1) or a centred one (0.5 and 0.5) gives 0.5.
    return min == max && (min == 0 || min == 1) ? min : 0.5f;
}

}  // namespace

bool Placement::IsAttribute(std::string_view name) {
    return std::count(std::begin(placementAttributes), std::end(placementAttributes), name) > 0;
}

Result<> Placement::Set(std::string_view name, std::string_view text) {
    if (name == "anchor") return SetAnchor(text);
    if (name == "margin") return SetMargin(text);
    if (name == "active") {
        if (text != "true" && text != "false") return Failure{"expected true or false"};
        active_ = text == "true";
        return {};
    }

    const bool isPair = name == "size" || name == "position" || name == "pivot" || name == "scale";
    const auto numbers = ParseNumbers(text, isPair ? 2 : 1);
    if (!numbers || numbers->empty()) return Failure{isPair ? "expected one or two numbers" : "expected a number"};
    // With a single number, front and back are the same element, so a size of 40 means 40 by 40.
    const Vec2 value{numbers->front(), numbers->back()};
    if (name == "size" || name == "width") size_[0] = value.x;
    if (name == "size" || name == "height") size_[1] = value.y;
    if (name == "position" || name == "x") position_.x = value.x;
    if (name == "position" || name == "y") position_.y = value.y;
    if (name == "pivot") pivot_ = value;
    if (name == "scale") scale_ = value;
    if (name == "rotation") rotation_ = value.x;
    return {};
}

Result<> Placement::SetAnchor(std::string_view text) {
    for (const AnchorPreset& preset : anchorPresets) {
        if (preset.name != text) continue;
        anchorMin_ = preset.min;
        anchorMax_ = preset.max;
        return {};
    }
    const auto numbers = ParseNumbers(text, 4);
    if (!numbers || numbers->size() != 4)
        return Failure{"expected a preset such as top-right or fill, or four numbers"};
    anchorMin_ = {(*numbers)[0], (*numbers)[1]};
    anchorMax_ = {(*numbers)[2], (*numbers)[3]};
    return {};
}

Result<> Placement::SetMargin(std::string_view text) {
    const auto numbers = ParseNumbers(text, 4);
    if (!numbers || numbers->empty() || numbers->size() == 3) return Failure{"expected one, two or four numbers"};
    // The numbers run top, right, bottom, left, and the remainder repeats a short list. With 10
    // and 20, top and bottom (0 and 2) get 10, right and left (1 and 3) get 20. Three numbers
    // would wrap left round to top, so they are refused above.
    const auto side = [&](std::size_t clockwiseFromTop) { return (*numbers)[clockwiseFromTop % numbers->size()]; };
    marginMax_ = {side(1), side(0)};
    marginMin_ = {side(3), side(2)};
    return {};
}

void Placement::ApplyTo(SceneObject& object) const {
    Transform& transform = object.GetTransform();
    Vec2 pivot;
    // An axis that is not stretched and has no size attribute keeps the size the transform already
    // had.
    Vec2 size = transform.SizeDelta();
    Vec2 position = position_;
    for (const int axis : {0, 1}) {
        pivot[axis] = pivot_ ? (*pivot_)[axis] : PivotForAnchors(anchorMin_[axis], anchorMax_[axis]);
        if (anchorMin_[axis] != anchorMax_[axis]) {
            // On a stretched axis the size is relative to the span between the anchors, so margins
            // shrink it. Margins of 10 and 30 without a size give -40, and with pivot 0.5 the
            // position moves by 10 * 0.5 - 30 * 0.5 = -10, which leaves exactly 10 and 30 free at
            // the two ends.
            size[axis] = size_[axis].value_or(0) - marginMin_[axis] - marginMax_[axis];
            position[axis] += marginMin_[axis] * (1 - pivot[axis]) - marginMax_[axis] * pivot[axis];
            continue;
        }
        size[axis] = size_[axis].value_or(size[axis]);
        // Without stretching, only the margin on the anchored edge counts and pushes the object
        // inwards; with anchors anywhere else, margins have no effect.
        if (anchorMin_[axis] == 0) position[axis] += marginMin_[axis];
        if (anchorMin_[axis] == 1) position[axis] -= marginMax_[axis];
    }
    transform.SetAnchors(anchorMin_, anchorMax_);
    transform.SetPivot(pivot);
    transform.SetSizeDelta(size);
    transform.SetAnchoredPosition(position);
    transform.SetScale(scale_);
    transform.SetRotation(rotation_);
    object.SetActive(active_);
}

}  // namespace dezaz
