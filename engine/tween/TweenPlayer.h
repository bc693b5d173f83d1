/*
 * Holds the shared state behind tween handles: the settings, the callbacks and a position on a
 * timeline. Builders obtain a player from Start and then fill in its public fields, with begin
 * supplying the function that shows progress. A sequence is a player too, but keeps other players
 * in parts, each with its own start time.
 */
#pragma once

#include "engine/async/Promise.h"
#include "engine/loop/Time.h"
#include "engine/tween/Tween.h"

namespace dezaz {

// The state behind a Tween handle: a timeline that can be moved to any position. For engine/tween only.
class TweenPlayer {
public:
    struct Part {
        float start;
        std::shared_ptr<TweenPlayer> player;
    };
    // Lies below zero so that a fresh player can be told from one standing at position 0.
    static constexpr double beforeStart = -1;

    static std::shared_ptr<TweenPlayer> Start(const Object* target, float duration);
    static void KillWhere(const std::function<bool(const TweenPlayer&)>& test);

    void Advance();
    void Kill();
    void Rewind();
    void AddPart(float start, std::shared_ptr<TweenPlayer> part);
    bool IsOrphaned() const;
    bool IsOver() const { return ended || IsOrphaned(); }
    // A fresh player stands at -1, so even one of zero length is not complete until it has been
    // moved.
    bool IsComplete() const { return position_ >= Length(); }

    // Reads the start value and returns what shows the eased progress. A sequence has parts instead.
    std::function<Callback<float>(bool relative)> begin;
    std::vector<Part> parts;
    float lastAppendedAt = 0;

    const Object* target = nullptr;
    std::vector<LifeToken> owners;
    std::string id;
    float duration = 0, delay = 0, timeScale = 1, overshoot = defaultOvershoot;
    double elapsed = 0;
    int loops = 1;
    LoopType loopType = LoopType::Restart;
    TimeKind timeKind = TimeKind::Scaled;
    Ease ease = Ease::OutQuad;
    Curve curve;
    bool relative = false, paused = false, keptWhenComplete = false, nested = false, ended = false;

    Action onStart, onStepComplete, onComplete;
    Callback<bool> onEnd;
    std::vector<Promise<bool>> waiting;
    // Only the pointer is const, not the flag. Whoever holds a copy can still read the flag after
    // the player is gone.
    const std::shared_ptr<bool> hasCompleted = std::make_shared<bool>(false);

    ~TweenPlayer();

private:
    double Length() const;
    int LoopAt(double position) const;
    void MoveTo(double position, const TweenPlayer& root);
    void Show(int loop, double time, const TweenPlayer& root);
    void ShowParts(double time, const TweenPlayer& root);
    void Announce(bool completed);

    Callback<float> show_;
    double position_ = beforeStart;
    double partsTime_ = beforeStart;
    bool started_ = false;
};

}  // namespace dezaz
