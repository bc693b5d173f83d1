#pragma once

#include "engine/async/Promise.h"
#include "engine/loop/MainThread.h"
#include "engine/reactive/Observable.h"

namespace dezaz::Streams {

// Counts from 0, once a period of scaled time; the first tick comes after one period.
Observable<int> Interval(float seconds);

// Hands everything on through the main thread's queue, so never inside the call that produced it.
template <class T>
Observable<T> OnMainThread(Observable<T> stream) {
    return Observable<T>([stream](Observer<T> observer) {
        const auto isWanted = std::make_shared<bool>(true);
        const auto posted = [isWanted](auto callback) {
            return [=](const auto&... values) {
                MainThread::Post([=] {
                    if (*isWanted) Call(callback, values...);
                });
            };
        };
        const auto inner = std::make_shared<Subscription>(
            stream.SubscribeTo(posted(observer.onNext), posted(observer.onError), posted(observer.onCompleted)));
        return Subscription([isWanted, inner] {
            *isWanted = false;
            inner->Dispose();
        });
    });
}

// Fails when the stream fails or completes without a value, and is cancelled when its source dies.
template <class T>
Task<T> First(Observable<T> stream) {
    Subscription subscription;
    co_return co_await Answer<T>([&](Promise<T> first) {
        subscription = stream.SubscribeTo([first](const T& value) { first.Resolve(value); },
                                          [first](const std::string& error) { first.Reject(error); },
                                          [first] { first.Reject("The stream completed without a value"); });
    });
}

}  // namespace dezaz::Streams
