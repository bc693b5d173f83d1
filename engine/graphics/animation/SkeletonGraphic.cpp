/*
 * Plays a skeleton's animations and draws its parts. Update only moves the clocks of the track and
 * the mix; the pose is worked out afresh whenever it is needed. Pose builds each joint's values
 * within its parent, PlaceJoints chains them into the figure's space, and Draw and BonePosition
 * read the result. Pose and PlaceJoints need a skeleton, which their callers make sure of first.
 */
#include "engine/graphics/animation/SkeletonGraphic.h"

#include <cmath>

#include "engine/graphics/DrawOrder.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(SkeletonGraphic, Base(Graphic), skeleton_, animation_, loop_, fit_, timeScale_, trackTime_, held_)

namespace {

// Position and rotation are added to the setup, scale multiplies it, and alpha replaces it. A
// joint set up at x 100 under a track value of 100 stands at 200.
void ApplyTrack(const ClipTrack& track, float time, JointPose& pose) {
    const float value = track.ValueAt(time);
    switch (track.property) {
        case AnimatedProperty::ScaleX:
        case AnimatedProperty::ScaleY: pose[track.property] *= value; break;
        case AnimatedProperty::Alpha: pose[track.property] = value; break;
        default: pose[track.property] += value;
    }
}

}  // namespace

void SkeletonGraphic::SetSkeleton(SkeletonDataAsset skeleton) {
    Stop();
    skeleton_ = std::move(skeleton);
    // Moved bones and replaced sprites are kept by joint index, and mixes by animation name, so
    // none of them would fit another skeleton.
    mixes_.clear();
    movedBones_.clear();
    replacedSprites_.clear();
    MarkWishesChanged();
}

void SkeletonGraphic::Play(const std::string& animation, Playback playback) {
    // Checked before anything changes, so a failed call leaves the current animation running.
    Expect(Duration(animation), "{} has no animation \"{}\"", GetObject().Path(), animation);
    const auto mix = mixes_.find({animation_, animation});
    const float mixSeconds = mix == mixes_.end() ? 0 : mix->second;
    // Must come before the fields below change, since Pose reads the old animation, time and mix.
    // When a mix is interrupted, the new one thus starts from the blended pose on show.
    if (mixSeconds > 0) mixFrom_ = Pose();
    mixSeconds_ = mixSeconds;
    mixElapsed_ = trackTime_ = 0;
    animation_ = animation;
    loop_ = playback == Playback::Loop;
    held_ = false;
    MarkLookChanged();
}

void SkeletonGraphic::ShowFirstFrame(const std::string& animation) {
    Play(animation, Playback::Once);
    // Drops a mix that Play may have begun, so that the first frame shows at once and unblended.
    mixSeconds_ = 0;
    // Keeps Update from moving the track, and so from announcing an end.
    held_ = true;
}

void SkeletonGraphic::Stop() {
    mixSeconds_ = trackTime_ = 0;
    SetLook(animation_, "");
}

std::optional<float> SkeletonGraphic::Duration(std::string_view animation) const {
    const Clip* clip = skeleton_ ? skeleton_->FindAnimation(animation) : nullptr;
    return clip ? std::optional(clip->duration) : std::nullopt;
}

void SkeletonGraphic::Update() {
    const Clip* clip = CurrentClip();
    const float seconds = Time::Delta() * timeScale_;
    if (!clip || seconds <= 0) return;
    // Before the test of held_, so that a mix runs to its end even when the new animation is
    // shorter and already stands on its last frame.
    if (mixElapsed_ < mixSeconds_) SetLook(mixElapsed_, mixElapsed_ + seconds);
    if (held_) return;
    SetLook(trackTime_, trackTime_ + seconds);
    if (trackTime_ < clip->duration) return;
    // A loop without length is held as well, which also keeps fmod from dividing by zero.
    held_ = !loop_ || clip->duration <= 0;
    // A loop keeps what it ran over: 1.25 seconds into a clip of 1 second becomes 0.25. All fields
    // are settled before the notice, so a listener's Play is not overwritten.
    trackTime_ = held_ ? clip->duration : std::fmod(trackTime_, clip->duration);
    // A copy, since listeners often play the next animation.
    completed.Emit(std::string(animation_));
}

int SkeletonGraphic::JointIndex(std::string_view name) const {
    Expect(HasBone(name), "{} has no bone or part \"{}\"", GetObject().Path(), name);
    return skeleton_->FindJoint(name);
}

void SkeletonGraphic::SetBonePosition(std::string_view name, Vec2 position) {
    movedBones_[JointIndex(name)] = position;
    MarkLookChanged();
}

Vec2 SkeletonGraphic::BonePosition(std::string_view name) const {
    const int index = JointIndex(name);
    return PlaceJoints()[index].toFigure.origin * FitScale();
}

void SkeletonGraphic::ReplaceSprite(std::string_view part, Sprite sprite) {
    SetLook(replacedSprites_[JointIndex(part)], std::move(sprite));
}

std::vector<JointPose> SkeletonGraphic::Pose() const {
    std::vector<JointPose> pose;
    for (const SkeletonJoint& joint : skeleton_->joints) pose.push_back(joint.setup);
    // Before the tracks, so that an animation adds to the moved place: {0, 30} under an x track of
    // 100 gives {100, 30}.
    for (const auto& [index, position] : movedBones_) {
        pose[index][AnimatedProperty::X] = position.x;
        pose[index][AnimatedProperty::Y] = position.y;
    }
    if (const Clip* clip = CurrentClip()) {
        for (const ClipTrack& track : clip->tracks)
            ApplyTrack(track, trackTime_, pose[skeleton_->FindJoint(track.target)]);
    }
    // Past this line mixSeconds_ is above zero, so the division below is sound. mixFrom_ has a
    // pose for each joint, as a change of skeleton ends the mix.
    if (mixElapsed_ >= mixSeconds_) return pose;
    for (size_t joint = 0; joint < pose.size(); ++joint) {
        auto& values = pose[joint].values;
        for (size_t index = 0; index < values.size(); ++index) {
            // The old animation stands still in mixFrom_ while the new one moves. Rotations blend
            // as plain numbers: halfway from 350 to 10 is 180, not 0.
            values[index] = Lerp(mixFrom_[joint].values[index], values[index], mixElapsed_ / mixSeconds_);
        }
    }
    return pose;
}

std::vector<SkeletonGraphic::PlacedJoint> SkeletonGraphic::PlaceJoints() const {
    std::vector<PlacedJoint> placed;
    for (const JointPose& pose : Pose()) {
        // The count placed so far is the index of the joint at hand. Parents come earlier in the
        // list, so placed[parent] exists.
        const int parent = skeleton_->joints[placed.size()].parent;
        const PlacedJoint above = parent < 0 ? PlacedJoint{{}, 1} : placed[parent];
        placed.push_back({above.toFigure * pose.ToAffine(), above.alpha * pose[AnimatedProperty::Alpha]});
    }
    return placed;
}

float SkeletonGraphic::FitScale() const {
    const Vec2 room = GetTransform().Size(), figure = skeleton_->size;
    // The smaller ratio keeps the proportions: a figure of 200 by 200 in a room of 100 by 50 is
    // scaled by 0.25.
    return fit_ && figure.x > 0 && figure.y > 0 ? std::min(room.x / figure.x, room.y / figure.y) : 1;
}

SizeWish SkeletonGraphic::WidthWish() {
    return skeleton_ ? SizeWish{.preferred = skeleton_->size.x} : SizeWish{};
}

SizeWish SkeletonGraphic::HeightWish(float) {
    return skeleton_ ? SizeWish{.preferred = skeleton_->size.y} : SizeWish{};
}

// Parts may be animated to anywhere; each is checked on its own when it is drawn.
Rect SkeletonGraphic::DrawnRect() {
    return DrawState::everywhere;
}

void SkeletonGraphic::Draw(Painter& painter) {
    if (!skeleton_) return;
    // The fit goes into the size of each picture rather than into its transform, so that it is baked sharp.
    const float fit = FitScale();
    const Painter::State figure = painter.GetState();
    const Rect visible = painter.VisibleRect();
    const std::vector<PlacedJoint> placed = PlaceJoints();
    for (size_t index = 0; index < placed.size(); ++index) {
        const SkeletonJoint& part = skeleton_->joints[index];
        const Rect rect{-part.size.x * fit / 2, -part.size.y * fit / 2, part.size.x * fit, part.size.y * fit};
        Affine toLocal = placed[index].toFigure;
        // Scaling both the origin and the rectangle by the fit equals scaling the whole figure,
        // whatever the joint's rotation.
        toLocal.origin = toLocal.origin * fit;
        if (!part.sprite || placed[index].alpha <= 0 || toLocal.Apply(rect).Intersection(visible).IsEmpty()) continue;

        const auto replaced = replacedSprites_.find(static_cast<int>(index));
        const Sprite& sprite = replaced != replacedSprites_.end() && replaced->second ? replaced->second : part.sprite;
        // Each part starts from the figure's state, or transforms and opacities would pile up from
        // part to part.
        Painter::State state = figure;
        state.toPixels = figure.toPixels * toLocal;
        state.opacity *= placed[index].alpha;
        painter.SetState(state);
        painter.Draw(painter.PictureOf(sprite, rect), part.color * GetColor());
    }
}

}  // namespace dezaz
