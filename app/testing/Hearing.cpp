/*
 * Tells hearing from silence by whether the speakers' total of heard samples has grown since the
 * last question, so the answer depends on how often it is asked.
 */
#include "app/testing/Hearing.h"

#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/scene/Scene.h"
#include "realtime/voice/audio/Speaker.h"

namespace dezaz {
namespace {

struct Ear {
    std::int64_t heardSamples = 0;
    double lastHeardAt = 0;
};

}  // namespace

std::string Hearing() {
    const auto others = Scene::FindAll<realtime::Speaker>();
    if (others.empty()) return "nobody";
    std::int64_t samples = 0;
    for (const realtime::Speaker* other : others) samples += other->HeardSamples();
    Ear& ear = Global<Ear>();
    // A smaller total, as when a speaker has gone, is stored too, and growth counts from there.
    if (std::exchange(ear.heardSamples, samples) < samples) {
        ear.lastHeardAt = Time::RealNow();
        return "a voice";
    }
    return Time::RealNow() - ear.lastHeardAt > 0.5 ? "silence" : "a gap";
}

}  // namespace dezaz
