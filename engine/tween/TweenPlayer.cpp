/*
 * Plays the running tweens once per frame. Each top-level player adds up its time and moves to the
 * resulting position, which fires callbacks and shows the eased value. A sequence passes its time
 * on to its parts, which move in the same way but never advance by themselves. Callbacks may
 * start, kill or rewind tweens at nearly every step, so much of the code guards against state that
 * changed under it.
 */
#include "engine/tween/TweenPlayer.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

struct RunningTweens {
    std::vector<std::shared_ptr<TweenPlayer>> players;
};

// Sums of rounded times must not fall just short of the moment they add up to.
constexpr double timeSlack = 1e-5;

void StepTweens() {
    auto& players = Global<RunningTweens>().players;
    // By index: callbacks start further tweens, which wait for the next frame.
    for (size_t index = 0, count = players.size(); index < count; ++index) {
        // The reference stays valid when a callback makes the list grow, as the list holds
        // pointers and nothing is erased until the loop is done.
        TweenPlayer& player = *players[index];
        if (player.nested || player.paused || player.IsOver()) continue;
        // A tween whose callback throws is killed instead of failing again each frame. The kill
        // itself runs callbacks, hence its own guard.
        if (!RunLoggingFailure([&] { player.Advance(); })) RunLoggingFailure([&] { player.Kill(); });
    }
    // Freed only once the list is whole again: what their callbacks hold may start or kill tweens as it dies.
    std::vector<std::shared_ptr<TweenPlayer>> leaving;
    std::erase_if(players, [&](const auto& each) {
        // Nested players leave the list too, for their sequence holds them from then on.
        if (each->nested || each->IsOver()) return leaving.push_back(each), true;
        return false;
    });
}

const FrameStep stepTweens(FramePhase::Tweens, &StepTweens);

}  // namespace

std::shared_ptr<TweenPlayer> TweenPlayer::Start(const Object* target, float duration) {
    const auto player = std::make_shared<TweenPlayer>();
    player->target = target;
    if (target) player->owners.push_back(target->Life());
    player->duration = std::max(duration, 0.f);
    return Global<RunningTweens>().players.emplace_back(player);
}

void TweenPlayer::KillWhere(const std::function<bool(const TweenPlayer&)>& test) {
    // Goes through a copy, because Kill runs callbacks that may add to the list.
    for (const auto& player : std::vector(Global<RunningTweens>().players)) {
        if (!player->nested && test(*player)) player->Kill();
    }
}

TweenPlayer::~TweenPlayer() {
    // A tween whose target died is dropped without an announcement; this lets those awaiting it go
    // on.
    for (const Promise<bool>& promise : waiting) promise.Resolve(false);
}

void TweenPlayer::Advance() {
    elapsed += Time::Delta(timeKind) * timeScale;
    MoveTo(elapsed - delay + timeSlack, *this);
}

void TweenPlayer::Kill() {
    if (IsOver()) return;
    // Set before announcing, so that a callback that kills the tween again returns at once.
    ended = true;
    if (!IsComplete()) Announce(false);
}

void TweenPlayer::Rewind() {
    elapsed = 0;
    MoveTo(beforeStart, *this);
}

void TweenPlayer::AddPart(float start, std::shared_ptr<TweenPlayer> part) {
    part->nested = true;
    part->loops = std::max(part->loops, 1);  // An endless part would leave no room for what follows.
    // The delay becomes part of the start, since only Advance subtracts it. A part at 1 with delay
    // 0.5 and two loops of 1 second ends at 3.5.
    start += part->delay;
    duration = std::max(duration, start + static_cast<float>(part->Length()));
    // Parts stay sorted by start, and those with equal starts keep the order in which they were
    // added.
    parts.insert(std::ranges::upper_bound(parts, start, {}, &Part::start), {start, std::move(part)});
}

bool TweenPlayer::IsOrphaned() const {
    return std::ranges::any_of(owners, &LifeToken::IsGone);
}

double TweenPlayer::Length() const {
    return loops < 0 ? std::numeric_limits<double>::infinity() : static_cast<double>(duration) * std::max(loops, 1);
}

int TweenPlayer::LoopAt(double position) const {
    if (duration <= 0 || position <= 0) return 0;
    // The cap keeps the cast within an int. The very end belongs to the last loop: three loops of
    // 2 seconds at 6 give 3, lowered to 2.
    const int loop = static_cast<int>(std::min(position / duration, 1e9));
    return loops < 0 ? loop : std::min(loop, std::max(loops, 1) - 1);
}

// Any callback may kill or restart the tween, or the sequence around it; hence the tests between them.
void TweenPlayer::MoveTo(double position, const TweenPlayer& root) {
    // All times before the start become one value, so waiting out a delay does not count as
    // moving.
    position = position < 0 ? beforeStart : std::min(position, Length());
    const double previous = std::exchange(position_, position);
    if (position == previous) return;
    // A changed position means that a callback moved the tween meanwhile, and this older move must
    // stop.
    const auto goesOn = [&] { return !root.IsOver() && !IsOver() && position_ == position; };
    const auto notify = [&](const Action& callback) {
        if (callback && goesOn()) Call(callback);
    };
    if (!goesOn()) return;
    if (!std::exchange(started_, true)) {
        // Runs before the start value is read, so the callback can still change it.
        notify(onStart);
        if (begin && !IsOrphaned()) show_ = begin(relative);
    }
    const int loop = LoopAt(position);
    if (const int left = LoopAt(previous); loop > left) {
        // Finishes the loop being left before showing the new one: from 0.9 to 1.2 with duration
        // 1, it shows 1 and then 0.2. Several loops passed in one step report only once.
        Show(left, duration, root);
        notify(onStepComplete);
        // Parts go back to their start so that they can play and complete again; a yoyo runs them
        // backwards from the end instead.
        if (loopType != LoopType::Yoyo && goesOn()) ShowParts(beforeStart, root);
    }
    if (goesOn()) Show(loop, position < 0 ? beforeStart : position - static_cast<double>(loop) * duration, root);
    if (!IsComplete()) return;
    notify(onStepComplete);
    if (!goesOn()) return;
    // Parts and kept tweens stay usable, as they may be played again.
    ended = !nested && !keptWhenComplete;
    Announce(true);
}

void TweenPlayer::Show(int loop, double time, const TweenPlayer& root) {
    // With duration 2, 0.5 into an odd loop shows 1.5.
    if (loopType == LoopType::Yoyo && loop % 2 == 1) time = duration - time;
    if (!parts.empty()) return ShowParts(time < 0 ? beforeStart : time + timeSlack, root);
    const float progress = time < 0 ? 0 : duration > 0 ? static_cast<float>(time / duration) : 1;
    const float eased = curve.keys.empty() ? Evaluate(ease, progress, overshoot) : curve.Evaluate(progress);
    if (show_) show_(loopType == LoopType::Incremental ? eased + static_cast<float>(loop) : eased);
}

// Backwards the latest part goes first, so that the earliest one has the last word on a shared property.
void TweenPlayer::ShowParts(double time, const TweenPlayer& root) {
    const bool forwards = time >= std::exchange(partsTime_, time);
    // Stops when a callback has moved the sequence to another time.
    for (size_t step = 0; step < parts.size() && partsTime_ == time; ++step) {
        // A copy, as a callback may add parts and so move the list's storage.
        const Part part = parts[forwards ? step : parts.size() - 1 - step];
        part.player->MoveTo(time - part.start, root);
    }
}

// The flag is set first, so whoever asks from a callback gets the outcome.
void TweenPlayer::Announce(bool completed) {
    *hasCompleted = completed;
    for (const Promise<bool>& promise : std::exchange(waiting, {})) promise.Resolve(completed);
    if (completed) Call(onComplete);
    if (!IsOrphaned()) Call(onEnd, completed);
}

}  // namespace dezaz
