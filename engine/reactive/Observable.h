#pragma once

#include <memory>
#include <string>

#include "engine/reactive/Subscription.h"

namespace dezaz {

// The value of a notice that carries none.
struct Unit {
    bool operator==(const Unit&) const = default;
};

// Any of the three may be empty; a failure without onError is dropped.
template <class T>
struct Observer {
    Callback<const T&> onNext;
    Callback<const std::string&> onError;
    Action onCompleted;
};

// A stream of values that may end by failing or completing. It is a handle: copies are the same stream.
//
//   disposables_.Add(room.Name().SubscribeTo([this](const std::string& name) { title->SetText(name); }));
template <class T>
class Observable {
public:
    using Source = std::function<Subscription(Observer<T>)>;

    explicit Observable(Source source) : source_(std::move(source)) {}

    // Completes at once.
    static Observable Empty() {
        return Observable([](Observer<T> observer) { return Call(observer.onCompleted), Subscription(); });
    }
    // Gives each observer the one value while it subscribes, and completes.
    static Observable Return(T value) {
        return Observable([value = std::move(value)](Observer<T> observer) {
            Call(observer.onNext, value);
            Call(observer.onCompleted);
            return Subscription();
        });
    }

    Subscription Subscribe(Observer<T> observer) const { return Source(source_)(std::move(observer)); }
    Subscription SubscribeTo(Callback<const T&> onNext, Callback<const std::string&> onError = {},
                             Action onCompleted = {}) const {
        return Subscribe({std::move(onNext), std::move(onError), std::move(onCompleted)});
    }

    template <class Function, class Mapped = std::decay_t<std::invoke_result_t<Function, const T&>>>
    Observable<Mapped> Map(Function map) const {
        return Observable<Mapped>([stream = *this, map](Observer<Mapped> observer) {
            const auto onNext = [map, next = observer.onNext](const T& value) { Call(next, map(value)); };
            return stream.SubscribeTo(onNext, observer.onError, observer.onCompleted);
        });
    }

private:
    Source source_;
};

}  // namespace dezaz
