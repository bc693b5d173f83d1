/*
 * Starts and ends the engine that a test runs in, and gathers what is logged meanwhile. The
 * listener is added before the first engine starts and removed after the last has ended, so
 * entries from both ends are caught too. Exceptions still in the list at the end become test
 * failures.
 */
#include "engine/testing/EngineTest.h"

#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "engine/base/Strings.h"
#include "engine/device/RecordingDevice.h"

namespace dezaz {

EngineTest::EngineTest() {
    Log::KeepEnabled();
    logListener_ = Log::AddListener([this](const LogEntry& entry) {
        logLines.push_back(entry);
        if (entry.kind == LogKind::Exception) exceptions_.push_back(entry.text);
    });
    RestartEngine();
}

EngineTest::~EngineTest() {
    engine.reset();
    Log::RemoveListener(logListener_);
    for (const std::string& text : exceptions_) ADD_FAILURE() << "Unexpected exception: " << text;
}

void EngineTest::Step(int frames) {
    while (frames-- > 0) engine->Step();
}

void EngineTest::RestartEngine() {
    // The device is taken over while the old engine still exists. On the first start there is
    // none, and a new device is made.
    auto sameDevice = engine ? RecordingDevice::Current().Restarted() : std::make_unique<RecordingDevice>();
    // The old engine must be gone before the next is built, so that two never exist at once.
    engine.reset();
    engine = std::make_unique<Engine>();
    DevicePlatform::Install(std::move(sameDevice));
    Random::Seed(1);
}

bool EngineTest::WasLogged(std::string_view piece) const {
    return FindIf(logLines, [piece](const LogEntry& entry) { return Contains(entry.text, piece); });
}

}  // namespace dezaz
