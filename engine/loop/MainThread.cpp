/*
 * Carries actions from other threads to the main thread and counts the outside work in flight.
 * Post fills a locked list, which a frame step empties. The atomic flag lets a frame with nothing
 * posted skip the lock.
 */
#include "engine/loop/MainThread.h"

#include <unistd.h>

#include <atomic>
#include <mutex>
#include <vector>

#include "engine/base/Log.h"
#include "engine/loop/Engine.h"

namespace dezaz {
namespace {

constinit std::mutex postedLock;
constinit std::atomic<bool> anyPosted = false;
constinit std::atomic<int> outsideWorkCount = 0;

// Never destroyed: a thread may still post while the process ends.
std::vector<Action>& Posted() {
    static auto* actions = new std::vector<Action>;
    return *actions;
}

// Takes the whole list, so the actions run and die without the lock held. They may therefore call
// Post, and what they post waits for the next take.
std::vector<Action> TakePosted() {
    if (!anyPosted) return {};
    const std::lock_guard lock(postedLock);
    anyPosted = false;
    return std::exchange(Posted(), {});
}

const FrameStep runPosted(FramePhase::MainThreadQueue, [] {
    for (const Action& action : TakePosted()) RunLoggingFailure(action);
});

}  // namespace

// On Linux the main thread's id equals the process id.
bool MainThread::IsCurrent() {
    return gettid() == getpid();
}

void MainThread::Post(Action action) {
    const std::lock_guard lock(postedLock);
    Posted().push_back(std::move(action));
    anyPosted = true;
}

bool MainThread::HasPending() {
    return anyPosted;
}
void MainThread::DropPending() {
    TakePosted();
}

OutsideWork::OutsideWork() {
    ++outsideWorkCount;
}
OutsideWork::~OutsideWork() {
    --outsideWorkCount;
}
bool OutsideWork::Any() {
    return outsideWorkCount > 0;
}

}  // namespace dezaz
