/*
 * Fits scene elements to the screen's proportions with corrections authored for six reference
 * shapes. On creation the handler passes the screen's height over width to its targets; each picks
 * the nearest shape, adapts the values if the screen lies off it, and changes its transform.
 * CalcPresenterScale stands apart: it works with width over height and hands its result to
 * CalcHudFooterWidth.
 */
#include "data/util/GameObjectResponsiveHandler.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/graphics/Screen.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {
namespace {

struct ReferenceShape {
    float ratio;
    ScaleTargetData::Correction correction;
};

// Not sorted by size. Authored values were tuned with these neighbours, so the order has to stay.
std::array<ReferenceShape, 6> FillData(const ScaleTargetData& data) {
    // The field names put the width first, so 9_20 becomes 20/9, about 2.22.
    return {{
        {20.f / 9, {data.scaleFactor__9_20, data.margin_up__9_20, data.margin_left__9_20}},
        {17.f / 9, {data.scaleFactor__9_17, data.margin_up__9_17, data.margin_left__9_17}},
        {16.f / 9, {data.scaleFactor__9_16, data.margin_up__9_16, data.margin_left__9_16}},
        {2, {data.scaleFactor__9_18, data.margin_up__9_18, data.margin_left__9_18}},
        {1.5f, {data.scaleFactor__2_3, data.margin_up__2_3, data.margin_left__2_3}},
        {4.f / 3, {data.scaleFactor__3_4, data.margin_up__3_4, data.margin_left__3_4}},
    }};
}

}  // namespace

REFLECT(ScaleTargetData, targetTransform, scaleFactor__9_20, margin_up__9_20, margin_left__9_20, scaleFactor__9_16,
        margin_up__9_16, margin_left__9_16, scaleFactor__3_4, margin_up__3_4, margin_left__3_4, scaleFactor__2_3,
        margin_up__2_3, margin_left__2_3, scaleFactor__9_17, margin_up__9_17, margin_left__9_17, scaleFactor__9_18,
        margin_up__9_18, margin_left__9_18)
REFLECT(GameObjectResponsiveHandler, Base(Component), scaleTargetDataList)

ScaleTargetData::Correction ScaleTargetData::GetClosestScaleAndMarginValuesBasedOnAspectRatio(float ratio) const {
    constexpr float sameShapeTolerance = 0.005f;
    const auto shapes = FillData(*this);
    const auto distanceOf = [ratio](const ReferenceShape& shape) { return std::abs(shape.ratio - ratio); };
    const auto closest = std::ranges::min_element(shapes, {}, distanceOf);
    const Correction& authored = closest->correction;
    // Close enough to count as the same shape: 2.225 is only 0.003 from 20/9 and takes its values
    // unchanged.
    if (distanceOf(*closest) < sameShapeTolerance) return authored;

    // The neighbour is the entry before or after in the list, not the next ratio by size. For 2.1
    // the closest is 2, which is smaller, so the entry after it, 1.5, is compared.
    const auto neighbour = closest - shapes.begin() + (closest->ratio > ratio ? -1 : 1);
    const bool hasNeighbour = neighbour >= 0 && neighbour < std::ssize(shapes);
    if (hasNeighbour && shapes[neighbour].correction.scale == authored.scale) return authored;
    // Reached when the scales differ or the list ends. With a scale of 4 authored for 2, a ratio
    // of 2.1 gives 1.05 * 4 = 4.2, and the margins grow by the same factor.
    const float factor = ratio / closest->ratio;
    return {factor * authored.scale, factor * authored.up, factor * authored.left};
}

void ScaleTargetData::SetLocalScaleBasedOnAspectRatio(float ratio) const {
    const auto [scale, up, left] = GetClosestScaleAndMarginValuesBasedOnAspectRatio(ratio);
    Transform& transform = targetTransform->GetTransform();
    transform.SetScale(transform.Scale() * scale);
    transform.SetAnchoredPosition(transform.AnchoredPosition() + Vec2{left, up});
}

void GameObjectResponsiveHandler::OnCreated() {
    const float ratio = Screen::Size().y / Screen::Size().x;
    for (const ScaleTargetData& target : scaleTargetDataList) target.SetLocalScaleBasedOnAspectRatio(ratio);
}

float MetaResponsiveUtilities::CalcHudFooterWidth(float aspectPercent, float transformScale) {
    constexpr float widest = -380;
    // Beyond the widest shape the scale no longer counts, and a negative fraction gives no width
    // at all.
    if (aspectPercent > 1) return widest;
    return aspectPercent < 0 ? 0 : aspectPercent * widest * transformScale;
}

MetaResponsiveUtilities::PresenterScale MetaResponsiveUtilities::CalcPresenterScale() {
    constexpr float narrow = 0.45f, usual = 0.56f, wide = 0.75f, usualScale = 1.25f;
    const float shape = Screen::Size().x / Screen::Size().y;
    const float extreme = shape >= usual ? wide : narrow;
    // Runs from 1 at either extreme to 1.25 at the usual shape. A shape of 0.655 gives 1.125 and a
    // footer of 0.5 * -380 * 1.125 = -213.75.
    const float scale = 1 + (shape - extreme) / (usual - extreme) * (usualScale - 1);
    return {scale, shape >= usual ? usualScale : scale, CalcHudFooterWidth((shape - usual) / (wide - usual), scale)};
}

}  // namespace dezaz::data
