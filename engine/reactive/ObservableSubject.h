#pragma once

#include <optional>

#include "engine/reactive/Observable.h"

namespace dezaz {

// The writing end of a stream: hands each value at once to the present observers, in the order they came. They may
// subscribe, unsubscribe and destroy the subject meanwhile; unlike a Signal's listener, one that has unsubscribed is
// not called any more. Observers that come after the end hear only how it ended.
template <class T>
class ObservableSubject {
public:
    ObservableSubject() = default;
    ObservableSubject(const ObservableSubject&) = delete;
    ObservableSubject& operator=(const ObservableSubject&) = delete;

    // Does not keep the subject alive. Once that is gone, new observers hear that the stream has completed.
    Observable<T> AsObservable() const {
        return Observable<T>([weak = std::weak_ptr(state_)](Observer<T> observer) {
            const auto state = weak.lock();
            if (!state || state->hasEnded) return TellEnd(observer, state ? state->error : Ending()), Subscription();
            const auto entry = state->entries.emplace_back(std::make_shared<Entry>(Entry{std::move(observer)}));
            return Subscription([weak, weakEntry = std::weak_ptr(entry)] {
                const auto leaving = weakEntry.lock();
                if (leaving) leaving->hasLeft = true;
                if (const auto living = weak.lock()) std::erase(living->entries, leaving);
            });
        });
    }

    bool HasEnded() const { return state_->hasEnded; }

    void OnNext(T value) const {
        for (const auto& entry : std::vector(state_->entries)) {
            if (!entry->hasLeft && entry->observer.onNext) entry->observer.onNext(value);
        }
    }
    void OnError(std::string error) { End(std::move(error)); }
    void OnCompleted() { End(std::nullopt); }

private:
    // The error, if the stream failed.
    using Ending = std::optional<std::string>;
    struct Entry {
        Observer<T> observer;
        bool hasLeft = false;
    };
    struct State {
        std::vector<std::shared_ptr<Entry>> entries;
        bool hasEnded = false;
        Ending error;
    };

    static void TellEnd(const Observer<T>& observer, const Ending& error) {
        error ? Call(observer.onError, *error) : Call(observer.onCompleted);
    }

    void End(Ending error) {
        if (std::exchange(state_->hasEnded, true)) return;
        state_->error = error;
        for (const auto& entry : std::exchange(state_->entries, {})) {
            if (!std::exchange(entry->hasLeft, true)) TellEnd(entry->observer, error);
        }
    }

    std::shared_ptr<State> state_ = std::make_shared<State>();
};

}  // namespace dezaz
