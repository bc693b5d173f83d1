#pragma once

#include <memory>

#include "match/board/views/ShownOrHiddenView.h"

namespace dezaz {
class Image;
class Label;
class SkeletonGraphic;
}  // namespace dezaz

namespace dezaz {
struct SkeletonData;
}

namespace dezaz::match {

// Base of the marks of a seat that are an animated figure. Hiding also calls off a delayed showing.
class SeatFigureView : public ShownOrHiddenView {
public:
    void Hide() override;

protected:
    void PlayOnce(const std::string& animation);
    void PlayLoop(const std::string& animation);
    void SetFigure(std::shared_ptr<const SkeletonData> skeleton, const std::string& animation);

private:
    REFLECTED(SeatFigureView)
    Ref<SkeletonGraphic> figure;
};

class PlayerGhostView final : public SeatFigureView {
public:
    void SetGhostWithDelay(float delayTime);
};

class PlayerWingView final : public SeatFigureView {
public:
    void SetRevivingWithDelay(float delayTime);
    // Meanwhile the cover over the picture fades.
    void SetIdleWithDelay(float delayTime);

private:
    REFLECTED(PlayerWingView)
    Ref<Image> blackCoverImage;
};

class ProsecutionHammerView final : public SeatFigureView {
public:
    void Show() override { PlayOnce("strike"); }
};

// Whose hand the seat's player has shaken.
class ChaosHandshakingResultView final : public SeatFigureView {
public:
    void Show() override { PlayOnce("shake"); }
    void SetNumber(int number);

private:
    REFLECTED(ChaosHandshakingResultView)
    Ref<Label> numberText;
};

class PlayerSelectionView final : public SeatFigureView {
public:
    void SetSelectorIndicatorAsset(const auto& asset) { SetFigure(asset.skeletonDataAsset, asset.spineAnimation); }
    void SetSelectionState(bool isSelected) { SetVisible(isSelected); }
};

class PlayerHighlightView final : public SeatFigureView {
public:
    void SetPlayerHighlightAsset(const auto& asset) { SetFigure(asset.skeletonDataAsset, asset.spineAnimation); }
    void ShowHightlight() { Show(); }
    void HideHightlight() { Hide(); }
};

// The wizard's crow. Every seat has one, and a placement is the seat that it perches on.
class PlayerCrowView final : public SeatFigureView {
public:
    void Show() override;
    void MoveTo(const SceneObject& next, Action onComplete);
    SceneObject& GetPlacement() const { return GetObject(); }
    void SetPlacement(const SceneObject& placement);

private:
    REFLECTED(PlayerCrowView)
    Ref<SceneObject> trailObject;
    float duration = 2;
};

}  // namespace dezaz::match
