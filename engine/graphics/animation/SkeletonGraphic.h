#pragma once

#include "engine/base/Signal.h"
#include "engine/graphics/Graphic.h"
#include "engine/graphics/animation/SkeletonData.h"

namespace dezaz {

// Shows a jointed figure and plays one of its animations at a time, on a canvas or in the world. Time passes and
// notices come whether or not anything is drawn.
//
//   <SkeletonGraphic skeleton="wizard" animation="idle" fit="true"/>
class SkeletonGraphic : public Graphic {
public:
    // With the animation's name, each time it reaches its end.
    Signal<const std::string&> completed;

    const SkeletonDataAsset& Skeleton() const { return skeleton_; }
    // Begins anew in the setup pose, without an animation, mixes, moved bones or replaced sprites.
    void SetSkeleton(SkeletonDataAsset skeleton);
    void Clear() { SetSkeleton(nullptr); }

    // Both fail when the skeleton has no such animation. One played once stays on its last frame.
    void Play(const std::string& animation, Playback playback = Playback::Loop);
    void ShowFirstFrame(const std::string& animation);
    void Stop();
    // Empty when there is none.
    const std::string& CurrentAnimation() const { return animation_; }
    std::optional<float> Duration(std::string_view animation) const;
    float TrackTime() const { return trackTime_; }
    void SetTimeScale(float scale) { timeScale_ = scale; }
    // Blends over that time whenever the one animation is followed by the other.
    void SetMix(const std::string& from, const std::string& to, float seconds) { mixes_[{from, to}] = seconds; }

    bool HasBone(std::string_view name) const { return skeleton_ && skeleton_->FindJoint(name) >= 0; }
    // Replaces the bone's place in its parent, in the setup pose. Fails when there is no such bone.
    void SetBonePosition(std::string_view name, Vec2 position);
    // Where the bone is now, in the object's local space.
    Vec2 BonePosition(std::string_view name) const;
    // Shows another picture in a part's place and size; none brings the part's own back.
    void ReplaceSprite(std::string_view part, Sprite sprite);

    SizeWish WidthWish() override;
    SizeWish HeightWish(float width) override;
    Rect DrawnRect() override;
    void Draw(Painter& painter) override;

private:
    REFLECTED(SkeletonGraphic)

    struct PlacedJoint {
        Affine toFigure;
        float alpha;
    };

    void Update() override;
    int JointIndex(std::string_view name) const;
    const Clip* CurrentClip() const { return skeleton_ ? skeleton_->FindAnimation(animation_) : nullptr; }
    std::vector<JointPose> Pose() const;
    std::vector<PlacedJoint> PlaceJoints() const;
    float FitScale() const;

    SkeletonDataAsset skeleton_;
    std::string animation_;
    bool loop_ = true;
    // Scales the figure into the object's rectangle.
    bool fit_ = false;
    float timeScale_ = 1;
    float trackTime_ = 0;
    bool held_ = false;

    std::map<std::pair<std::string, std::string>, float> mixes_;
    std::vector<JointPose> mixFrom_;
    float mixSeconds_ = 0;
    float mixElapsed_ = 0;
    std::map<int, Vec2> movedBones_;
    std::map<int, Sprite> replacedSprites_;
};

}  // namespace dezaz
