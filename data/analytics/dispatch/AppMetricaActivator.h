#pragma once

namespace dezaz::data::AppMetricaActivator {

// A step of the launch, before the first scene.
void Activate();

}  // namespace dezaz::data::AppMetricaActivator
