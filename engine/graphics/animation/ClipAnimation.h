#pragma once

#include "engine/base/Signal.h"
#include "engine/graphics/animation/Clip.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {

// A component that hears of the marks of the clips played on its own object.
class IAnimationEventListener {
public:
    virtual ~IAnimationEventListener() = default;
    virtual void OnAnimationEvent(const std::string& eventName) = 0;
};

// Plays one clip at a time on its object and those below it. The first of its clips is the default one.
//
//   <ClipAnimation clips="pulse, vanish" playOnEnable="true"/>
class ClipAnimation : public Component {
public:
    // With the clip's name, when one that does not loop has reached its end.
    Signal<const std::string&> completed;

    // Both start from the beginning, and return false when there is no such clip.
    bool Play();
    bool Play(const std::string& name);
    // Leaves everything where it is.
    void Stop() { playing_.clear(); }
    bool IsPlaying() const { return !playing_.empty(); }

    // Replaces a clip of that name. Fails when its keys are unsound.
    void AddClip(Clip clip, const std::string& name);
    void RemoveClip(const std::string& name);

private:
    REFLECTED(ClipAnimation)

    void OnEnabled() override;
    void Update() override;
    Clip* FindClip(const std::string& name);
    void Apply(const Clip& clip) const;
    void Announce(const std::vector<std::string>& marks) const;

    std::vector<Clip> clips_;
    bool playOnEnable_ = false;
    std::string playing_;
    float time_ = 0;
};

}  // namespace dezaz
