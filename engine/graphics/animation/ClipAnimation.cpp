/*
 * Plays one clip at a time by writing its track values to this object and those below it. What
 * plays is kept as a name and a time, and the clip is looked up again each frame, so no pointer
 * into the list outlives a change to it. Play applies the first pose at once; Update then moves
 * the time, applies the pose, and only after that reports marks and completion.
 */
#include "engine/graphics/animation/ClipAnimation.h"

#include <cmath>

#include "engine/base/Strings.h"
#include "engine/graphics/CanvasGroup.h"
#include "engine/graphics/Graphic.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz {

REFLECT(ClipAnimation, Base(Component), clips_, playOnEnable_, Operation(Stop))

namespace {

SceneObject* FindByPath(SceneObject& root, const std::string& path) {
    SceneObject* object = &root;
    for (const std::string& name : Split(path, "/")) {
        // Empty parts are skipped, so an empty path means the root itself. Once a name is missing
        // the result stays null.
        if (object && !name.empty()) object = object->Find(name);
    }
    return object;
}

void SetAnimatedProperty(SceneObject& object, AnimatedProperty property, float value) {
    Transform& transform = object.GetTransform();
    switch (property) {
        // The other axis is read back, so separate X and Y tracks do not overwrite each other.
        case AnimatedProperty::X: return transform.SetAnchoredPosition({value, transform.AnchoredPosition().y});
        case AnimatedProperty::Y: return transform.SetAnchoredPosition({transform.AnchoredPosition().x, value});
        case AnimatedProperty::Rotation: return transform.SetRotation(value);
        case AnimatedProperty::ScaleX: return transform.SetScale({value, transform.Scale().y});
        case AnimatedProperty::ScaleY: return transform.SetScale({transform.Scale().x, value});
        case AnimatedProperty::Alpha:
            // A group takes precedence over a graphic; an object with neither ignores the track.
            if (auto* group = object.GetComponent<CanvasGroup>()) return group->SetAlpha(value);
            if (auto* graphic = object.GetComponent<Graphic>()) return graphic->SetAlpha(value);
    }
}

}  // namespace

bool ClipAnimation::Play() {
    return !clips_.empty() && Play(clips_.front().name);
}

bool ClipAnimation::Play(const std::string& name) {
    const Clip* clip = FindClip(name);
    // An unknown name leaves the current clip playing.
    if (!clip) return false;
    playing_ = name;
    time_ = 0;
    // Apply reads `time_`, so the reset comes first. Marks at time 0 are not reported here but by
    // the first Update.
    Apply(*clip);
    return true;
}

void ClipAnimation::AddClip(Clip clip, const std::string& name) {
    // Named before the check so that a failure message carries this name. A clip already known by
    // it is replaced in place, and if it is playing it goes on at the same time.
    clip.name = name;
    const Result<> prepared = clip.Prepare();
    Expect(prepared, "{}", prepared.Message());
    Clip* known = FindClip(name);
    (known ? *known : clips_.emplace_back()) = std::move(clip);
}

void ClipAnimation::RemoveClip(const std::string& name) {
    // Stopped before erasing, because Update dereferences the playing clip without a null check.
    if (playing_ == name) Stop();
    std::erase_if(clips_, [&](const Clip& clip) { return clip.name == name; });
}

Clip* ClipAnimation::FindClip(const std::string& name) {
    const auto found = std::find_if(clips_.begin(), clips_.end(), [&](const Clip& clip) { return clip.name == name; });
    return found == clips_.end() ? nullptr : &*found;
}

void ClipAnimation::OnEnabled() {
    if (playOnEnable_) Play();
}

// Listeners may stop, replace or remove the clip, so they hear only once this frame's state is settled.
void ClipAnimation::Update() {
    if (!IsPlaying()) return;
    const Clip& clip = *FindClip(playing_);
    const float from = time_, to = time_ + Time::Delta();
    // A looping clip of no duration does not wrap, as fmod by zero gives no number; it simply
    // ends.
    const bool reachesEnd = to >= clip.duration, wraps = reachesEnd && clip.loop && clip.duration > 0;
    // From 0.9 with a delta of 0.2 and a duration of 1, a loop goes on at 0.1 and a single run
    // stops at 1.
    time_ = wraps ? std::fmod(to, clip.duration) : std::min(to, clip.duration);
    Apply(clip);

    // Names are copied, since listeners may change the clip that holds the marks.
    std::vector<std::string> passed;
    for (const ClipMark& mark : clip.marks) {
        // The start counts and the end does not, so a mark on the border of two frames is reported
        // once. The frame that reaches the end takes all that remain, even marks at or past the
        // duration.
        if (mark.time >= from && (mark.time < to || reachesEnd)) passed.push_back(mark.name);
    }
    for (const ClipMark& mark : clip.marks) {
        // After a wrap, marks from the new start follow: going from 0.9 to 0.1, those before 0.1.
        if (wraps && mark.time < time_) passed.push_back(mark.name);
    }
    // Cleared before anyone is told, so a clip that a listener starts is not wiped out afterwards.
    const std::string ended = reachesEnd && !wraps ? std::exchange(playing_, {}) : std::string();
    Announce(passed);
    if (!ended.empty()) completed.Emit(ended);
}

void ClipAnimation::Apply(const Clip& clip) const {
    for (const ClipTrack& track : clip.tracks) {
        // A track whose target is missing is skipped and the others still apply.
        if (SceneObject* target = FindByPath(GetObject(), track.target))
            SetAnimatedProperty(*target, track.property, track.ValueAt(time_));
    }
}

void ClipAnimation::Announce(const std::vector<std::string>& marks) const {
    for (const std::string& mark : marks) {
        // Walks a copy, so a listener may add or remove components meanwhile. Only this object's
        // own components hear the marks.
        for (const auto& component : std::vector(GetObject().Components())) {
            if (auto* listener = dynamic_cast<IAnimationEventListener*>(component.get()))
                listener->OnAnimationEvent(mark);
        }
    }
}

}  // namespace dezaz
