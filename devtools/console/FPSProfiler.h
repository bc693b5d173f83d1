#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Label;
}

namespace dezaz::devtools {

class FPSProfiler final : public Component {
public:
    void StartProfiling();
    // Logs the mean and the extremes of the reading, taken frame by frame.
    void StopProfiling();

private:
    REFLECTED(FPSProfiler)

    void OnCreated() override { intervalRemainingTime_ = intervalDuration; }
    void Update() override;

    Ref<Label> text;
    float intervalDuration = 0.5f;

    float fps_ = 0, intervalRemainingTime_ = 0;
    int intervalFrames_ = 0, totalFrames_ = 0;
    bool isProfilingStarted_ = false;
    float averageFPS_ = 0, minFPS_ = 0, maxFPS_ = 0;
};

}  // namespace dezaz::devtools
