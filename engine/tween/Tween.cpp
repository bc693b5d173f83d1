/*
 * Implements the handles through which callers set up, control and await running tweens. A handle
 * refers to its player weakly: settings are written straight into the player while it lives and
 * are dropped otherwise. Sequences are handles too, whose player takes other players as timed
 * parts. The completion flag is shared with the player, so its outcome can still be asked for
 * afterwards.
 */
#include "engine/tween/Tween.h"

#include "engine/tween/TweenPlayer.h"

namespace dezaz {
namespace {

// A player that is over may still exist until the frame's step drops it, so it is treated as gone
// here.
std::shared_ptr<TweenPlayer> Living(const std::weak_ptr<TweenPlayer>& handle) {
    auto player = handle.lock();
    return player && !player->IsOver() ? player : nullptr;
}

Task<> FailUnlessCompleted(Task<bool> ended) {
    if (!co_await ended) throw Cancelled();
}

}  // namespace

Tween::Tween(const std::shared_ptr<TweenPlayer>& player) : player_(player), hasCompleted_(player->hasCompleted) {}

template <class Member, class Value>
Tween Tween::With(Member TweenPlayer::* member, Value value) const {
    // The player reads its fields as it plays, so a setting takes effect from its next move on.
    if (const auto player = Living(player_)) (*player).*member = std::move(value);
    return *this;
}

Tween Tween::SetEase(Ease ease, float overshoot) const {
    With(&TweenPlayer::overshoot, overshoot);
    return With(&TweenPlayer::ease, ease);
}

Tween Tween::SetLoops(int count, LoopType type) const {
    // A negative count loops without end, and 0 plays once like 1.
    With(&TweenPlayer::loopType, type);
    return With(&TweenPlayer::loops, count);
}

Tween Tween::SetEase(Curve curve) const {
    // A curve with keys takes precedence over the named ease; an empty one leaves the named ease
    // in force.
    return With(&TweenPlayer::curve, std::move(curve));
}
Tween Tween::SetDelay(float seconds) const {
    return With(&TweenPlayer::delay, seconds);
}
Tween Tween::SetRelative() const {
    // Read once, when the tween first moves; setting it later changes nothing.
    return With(&TweenPlayer::relative, true);
}
Tween Tween::InRealTime() const {
    return With(&TweenPlayer::timeKind, TimeKind::Real);
}
Tween Tween::SetTimeScale(float scale) const {
    return With(&TweenPlayer::timeScale, scale);
}
Tween Tween::SetId(std::string id) const {
    return With(&TweenPlayer::id, std::move(id));
}
Tween Tween::KeepWhenComplete() const {
    return With(&TweenPlayer::keptWhenComplete, true);
}
Tween Tween::OnStart(Action callback) const {
    return With(&TweenPlayer::onStart, std::move(callback));
}
Tween Tween::OnComplete(Action callback) const {
    return With(&TweenPlayer::onComplete, std::move(callback));
}
Tween Tween::OnEnd(Callback<bool> callback) const {
    return With(&TweenPlayer::onEnd, std::move(callback));
}
Tween Tween::Pause() const {
    // Only the frame's step looks at this flag, so it does not hold back a part that its sequence
    // moves.
    return With(&TweenPlayer::paused, true);
}
Tween Tween::Play() const {
    return With(&TweenPlayer::paused, false);
}

Tween Tween::OnStepComplete(Action callback) const {
    return With(&TweenPlayer::onStepComplete, std::move(callback));
}

Tween Tween::TieTo(const Object* object) const {
    // The tween is orphaned as soon as any one of its owners is gone.
    if (const auto player = Living(player_)) player->owners.push_back(detail::LifeOf(object));
    return *this;
}

void Tween::Kill() const {
    if (const auto player = Living(player_)) player->Kill();
}

void Tween::Rewind() const {
    if (const auto player = Living(player_)) player->Rewind();
    Pause();
}

void Tween::Restart() const {
    // The delay runs again, but the start value read the first time is kept and OnStart is not
    // repeated.
    Rewind();
    Play();
}

bool Tween::IsActive() const {
    return Living(player_) != nullptr;
}

bool Tween::IsPlaying() const {
    const auto player = Living(player_);
    return player && !player->paused && !player->IsComplete();
}

Task<bool> Tween::Ended() const {
    const Promise<bool> promise;
    const auto player = player_.lock();
    // A kept tween that has completed is not over, yet it must answer at once, for its waiting
    // promises were already resolved. An empty handle answers false.
    if (player && !player->IsOver() && !player->IsComplete()) {
        player->waiting.push_back(promise);
    } else {
        promise.Resolve(hasCompleted_ && *hasCompleted_);
    }
    return promise.GetTask();
}

Task<> Tween::Completed() const {
    return FailUnlessCompleted(Ended());
}

Sequence::Sequence(const Object* owner) : Tween(TweenPlayer::Start(owner, 0)) {}

Sequence Sequence::Append(const Tween& tween) const {
    const auto player = Living(player_);
    // The old duration is noted before Insert extends it. After a part of 2 seconds, the next
    // Append starts at 2, and a Join following it starts at 2 as well.
    return player ? Insert(player->lastAppendedAt = player->duration, tween) : *this;
}

Sequence Sequence::Join(const Tween& tween) const {
    const auto player = Living(player_);
    return player ? Insert(player->lastAppendedAt, tween) : *this;
}

Sequence Sequence::Insert(float atSeconds, const Tween& tween) const {
    const auto player = Living(player_), part = Living(tween.player_);
    if (player && part) player->AddPart(atSeconds, part);
    return *this;
}

Sequence Sequence::AppendInterval(float seconds) const {
    return Append(Tween(TweenPlayer::Start(nullptr, seconds)));
}

Sequence Sequence::AppendCallback(Action callback) const {
    // A part without length completes as soon as the sequence reaches it, which fires the
    // callback.
    return Append(Tween(TweenPlayer::Start(nullptr, 0)).OnComplete(std::move(callback)));
}

Sequence Sequence::InsertCallback(float atSeconds, Action callback) const {
    return Insert(atSeconds, Tween(TweenPlayer::Start(nullptr, 0)).OnComplete(std::move(callback)));
}

}  // namespace dezaz
