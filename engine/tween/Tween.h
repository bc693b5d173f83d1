#pragma once

#include <string>

#include "engine/async/Task.h"
#include "engine/base/Action.h"
#include "engine/tween/Ease.h"

namespace dezaz {

class TweenPlayer;

enum class LoopType { Restart, Yoyo, Incremental };
REFLECT_ENUM(LoopType, Restart, Yoyo, Incremental)

// Names a running animation; engine/tween/Tweens.h starts them. It plays from the next tween step of the frame
// loop on, whether or not the handle is kept, and reads its start value only when its turn comes. An empty handle
// and one whose tween has ended do nothing.
//
// Deactivating the target does not stop a tween. When the target dies the tween ends without any callback, so
// callbacks may use the target freely; those that use anything else take TieTo or Bind.
class Tween {
public:
    static constexpr int endless = -1;

    Tween() = default;
    explicit Tween(const std::shared_ptr<TweenPlayer>& player);

    // Out-quad unless set.
    Tween SetEase(Ease ease, float overshoot = defaultOvershoot) const;
    Tween SetEase(Curve curve) const;
    Tween SetDelay(float seconds) const;
    Tween SetLoops(int count, LoopType type = LoopType::Restart) const;
    // The end value is added to the start value.
    Tween SetRelative() const;
    Tween InRealTime() const;
    Tween SetTimeScale(float scale) const;
    Tween SetId(std::string id) const;
    // The tween also ends, quietly, when that object dies.
    Tween TieTo(const Object* object) const;
    // A tween that is kept can be restarted after it has completed.
    Tween KeepWhenComplete() const;

    Tween OnStart(Action callback) const;
    // At the end of each loop.
    Tween OnStepComplete(Action callback) const;
    Tween OnComplete(Action callback) const;
    // However it ends: with true after OnComplete, with false when it is killed.
    Tween OnEnd(Callback<bool> callback) const;

    // Stops where it is, without completing.
    void Kill() const;
    Tween Pause() const;
    Tween Play() const;
    // Back to the start values, paused.
    void Rewind() const;
    void Restart() const;
    bool IsActive() const;
    bool IsPlaying() const;

    // Whether it completed rather than being killed. Routines and tasks can also await the tween itself.
    Task<bool> Ended() const;
    Task<bool> operator co_await() const { return Ended(); }
    // Fails as Cancelled when it is killed.
    Task<> Completed() const;

protected:
    friend class Sequence;
    std::weak_ptr<TweenPlayer> player_;

private:
    template <class Member, class Value>
    Tween With(Member TweenPlayer::* member, Value value) const;

    // Outlives the player, for those who ask late.
    std::shared_ptr<const bool> hasCompleted_;
};

// Plays tweens on one timeline; they then obey the sequence alone. Finish a tween's settings before adding it.
class Sequence : public Tween {
public:
    Sequence() = default;
    // The owner is the sequence's target: it ends when that dies.
    explicit Sequence(const Object* owner);

    Sequence Append(const Tween& tween) const;
    // Begins together with what was appended last.
    Sequence Join(const Tween& tween) const;
    Sequence Insert(float atSeconds, const Tween& tween) const;
    Sequence AppendInterval(float seconds) const;
    Sequence AppendCallback(Action callback) const;
    Sequence InsertCallback(float atSeconds, Action callback) const;
};

}  // namespace dezaz
