/*
 * Prints each line to stderr while the log is on and passes it to the listeners. A line from the
 * main thread goes to them within Write; one from another thread waits in a locked list until
 * DeliverPending takes it out. Listeners may therefore hear lines in another order than stderr
 * shows. The listener map and the delivering flag have no lock, so they belong to the main thread.
 */
#include "engine/base/Log.h"

#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <map>
#include <mutex>
#include <vector>

namespace dezaz::Log {
namespace {

struct LogState {
    std::atomic<bool> enabled = true;
    std::atomic<bool> kept = false;
    std::atomic<bool> hasPending = false;
    std::mutex pendingLock;
    std::vector<LogEntry> pending;
    std::map<int, Callback<const LogEntry&>> listeners;
    int nextListenerId = 1;
    bool delivering = false;
};

// Never destroyed: destructors of other statics still write lines.
LogState& State() {
    static auto* state = new LogState;
    return *state;
}

const char* PrefixOf(LogKind kind) {
    switch (kind) {
        case LogKind::Log: return "";
        case LogKind::Warning: return "warning: ";
        case LogKind::Error:
        case LogKind::Assert: return "error: ";
        case LogKind::Exception: return "exception: ";
    }
    return "";
}

// The second range of control characters begins with the byte C2 in UTF-8.
void MaskControlCharacters(std::string& text) {
    for (size_t index = 0; index < text.size(); ++index) {
        // At the last byte, index + 1 reads the string's terminating zero, so no bounds check is
        // needed.
        const unsigned char byte = text[index], next = text[index + 1];
        if (byte == 0xC2 && next >= 0x80 && next < 0xA0) text[index] = text[index + 1] = '?';
        if ((byte < ' ' && byte != '\n' && byte != '\t') || byte == 0x7F) text[index] = '?';
    }
}

void Deliver(const LogEntry& entry) {
    LogState& state = State();
    if (state.delivering) return;  // A listener's own lines would call it without end.
    state.delivering = true;
    // The copy lets a listener add or remove listeners while the loop runs; the contains check
    // skips one that was removed meanwhile.
    for (const auto& [id, listener] : std::map(state.listeners)) {
        if (state.listeners.contains(id)) RunLoggingFailure([&] { listener(entry); });
    }
    state.delivering = false;
}

}  // namespace

void Write(LogKind kind, std::string text) {
    if (!IsEnabled()) return;
    MaskControlCharacters(text);
    // Zero bytes are '?' by now, so c_str() does not end the line early.
    std::fprintf(stderr, "%s%s\n", PrefixOf(kind), text.c_str());
    LogEntry entry{kind, std::move(text)};
    // On Linux the main thread's id equals the process id.
    if (gettid() == getpid()) return Deliver(entry);
    const std::lock_guard lock(State().pendingLock);
    State().pending.push_back(std::move(entry));
    State().hasPending = true;
}

std::string OneLine(std::string text) {
    std::replace(text.begin(), text.end(), '\n', ' ');
    return text;
}

void Exception(const std::exception& exception) {
    Write(LogKind::Exception, exception.what());
}

void SetEnabled(bool enabled) {
    State().enabled = enabled;
}
bool IsTracing() {
    static const bool isTracing = std::getenv("DEZAZ_TRACE") != nullptr;
    return isTracing;
}

bool IsEnabled() {
    return State().enabled || State().kept;
}
void KeepEnabled(bool keep) {
    State().kept = keep;
}

int AddListener(Callback<const LogEntry&> listener) {
    State().listeners[State().nextListenerId] = std::move(listener);
    return State().nextListenerId++;
}

void RemoveListener(int id) {
    State().listeners.erase(id);
}

void DeliverPending() {
    // Cleared before the list is taken: a line added in between sets the flag again, which costs
    // one empty round at worst. Cleared afterwards, it could leave that line waiting.
    if (!State().hasPending.exchange(false)) return;
    std::vector<LogEntry> entries;
    {
        const std::lock_guard lock(State().pendingLock);
        entries.swap(State().pending);
    }
    for (const LogEntry& entry : entries) Deliver(entry);
}

}  // namespace dezaz::Log
