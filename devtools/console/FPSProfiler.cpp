/*
 * Measures the frame rate over intervals of intervalDuration seconds and shows the latest reading.
 * Between StartProfiling and StopProfiling it also gathers the mean, least and greatest reading.
 */
#include "devtools/console/FPSProfiler.h"

#include <limits>

#include "engine/base/Log.h"
#include "engine/graphics/Label.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {

REFLECT(FPSProfiler, text, intervalDuration, Operation(StartProfiling), Operation(StopProfiling))

void FPSProfiler::Update() {
    ++intervalFrames_;
    intervalRemainingTime_ -= Time::RealDelta();
    if (intervalRemainingTime_ <= 0) {
        // Reads the count and sets it back to 0 in one go: 30 frames in 0.5 s give 60.
        fps_ = std::exchange(intervalFrames_, 0) / intervalDuration;
        intervalRemainingTime_ = intervalDuration;
    }
    if (text->IsActive()) text->SetText(ToText(fps_));
    if (!isProfilingStarted_) return;
    // A running mean that needs no sum: after a reading of 60, one of 30 gives 60 + (30 - 60) / 2
    // = 45.
    averageFPS_ += (fps_ - averageFPS_) / ++totalFrames_;
    minFPS_ = std::min(minFPS_, fps_);
    maxFPS_ = std::max(maxFPS_, fps_);
}

void FPSProfiler::StartProfiling() {
    totalFrames_ = 0;
    averageFPS_ = maxFPS_ = 0;
    // Starts at the top so that the first reading replaces it.
    minFPS_ = std::numeric_limits<float>::max();
    isProfilingStarted_ = true;
}

void FPSProfiler::StopProfiling() {
    isProfilingStarted_ = false;
    Log::Info("Average: {0} | Min: {1} | Max: {2}", averageFPS_, minFPS_, maxFPS_);
}

}  // namespace dezaz::devtools
