#pragma once

#include "engine/reactive/ObservableSubject.h"

namespace dezaz {

// A value that can be watched: an observer gets the present one while it subscribes, then every change. Others get
// a const reference to it, through which it can only be read.
template <class T>
class DynamicProperty {
public:
    explicit DynamicProperty(T initial = {}) : value_(std::make_shared<T>(std::move(initial))) {}

    const T& Value() const { return *value_; }
    // The value that it already holds notifies nobody.
    void SetValue(T value) {
        if (*value_ == value) return;
        *value_ = value;
        changes_.OnNext(std::move(value));
    }
    // Completes the stream. Later values are still stored.
    void Dispose() { changes_.OnCompleted(); }

    Observable<T> AsObservable() const {
        return Observable<T>([weak = std::weak_ptr(value_), changes = changes_.AsObservable()](Observer<T> observer) {
            // Subscribed first, so that it hears of a change which its own first call makes.
            const auto hasEnded = std::make_shared<bool>(false);
            Subscription subscription = changes.SubscribeTo(observer.onNext, {}, [hasEnded, observer] {
                *hasEnded = true;
                Call(observer.onCompleted);
            });
            if (const auto value = weak.lock(); value && !*hasEnded) Call(observer.onNext, T(*value));
            return subscription;
        });
    }
    Subscription SubscribeTo(Callback<const T&> onNext) const { return AsObservable().SubscribeTo(std::move(onNext)); }

private:
    std::shared_ptr<T> value_;
    ObservableSubject<T> changes_;
};

template <class T>
using ReadOnlyDynamicProperty = const DynamicProperty<T>;

}  // namespace dezaz
