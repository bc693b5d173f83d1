#pragma once

#include <functional>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/base/Ref.h"
#include "match/link/Pace.h"
#include "match/link/api/Message.h"

namespace dezaz::match {

// What takes a T: a method of the presenter or a lambda, with the record as its one parameter or with none. A
// coroutine takes the record by value.
template <class T>
struct Handler {
    template <class Result, class Presenter>
    Handler(Result (Presenter::*method)(const T&)) : call(Calling<Presenter>(method)) {}
    template <class Result, class Presenter>
    Handler(Result (Presenter::*method)(T)) : call(Calling<Presenter>(method)) {}
    template <class Result, class Presenter>
    Handler(Result (Presenter::*method)())
        : call([method](Object& self, const void*) { (void)(dynamic_cast<Presenter&>(self).*method)(); }) {}
    template <class Function>
        requires std::is_invocable_v<Function, const T&> || std::is_invocable_v<Function>
    Handler(Function function)
        : call([function](Object&, [[maybe_unused]] const void* record) {
              if constexpr (std::is_invocable_v<Function, const T&>) {
                  (void)function(*static_cast<const T*>(record));
              } else {
                  (void)function();
              }
          }) {}

    std::function<void(Object& presenter, const void* record)> call;

private:
    template <class Presenter>
    static auto Calling(auto method) {
        return [method](Object& self, const void* record) {
            (void)(dynamic_cast<Presenter&>(self).*method)(*static_cast<const T*>(record));
        };
    }
};

// The messages that one presenter takes. They end with it, so lambdas may capture `this`.
//
//   PresenterRegistry::Register(Handlers(this)
//       .Both<DayAnnouncementResponse>(&DayPresenter::ShowDay)
//       .Live<PlayerLikeResponse>([this](const PlayerLikeResponse& like) { ... })
//       .IgnoreCatchUp<PlayerLikeResponse>());
//
// A message that was queued goes to the catch-up handlers if any presenter has one, and only otherwise to the live
// ones.
class Handlers {
public:
    struct Entry {
        Envelope envelope;
        const TypeInfo* type;
        Ref<Object> presenter;
        std::function<void(Object& presenter, const void* record)> call;
    };

    // Takes nothing.
    Handlers() = default;
    explicit Handlers(Object* presenter) : presenter_(presenter) {}

    template <class T>
    Handlers& Live(Handler<T> handler) {
        return Add(Envelope::Live, TypeOf<T>(), std::move(handler.call));
    }
    template <class T>
    Handlers& CatchUp(Handler<T> handler) {
        return Add(Envelope::CatchUp, TypeOf<T>(), std::move(handler.call));
    }
    template <class T>
    Handlers& Both(Handler<T> handler) {
        return Live<T>(handler).template CatchUp<T>(handler);
    }
    // Both, by a method that is told which of the two it is.
    template <class Result, class Presenter, class Record>
    Handlers& Paced(Result (Presenter::*method)(Record, Pace)) {
        using T = std::remove_cvref_t<Record>;
        const auto at = [method](Pace pace) {
            return [=](Object& self, const void* record) {
                (void)(dynamic_cast<Presenter&>(self).*method)(*static_cast<const T*>(record), pace);
            };
        };
        return Add(Envelope::Live, TypeOf<T>(), at(Pace::Live))
            .Add(Envelope::CatchUp, TypeOf<T>(), at(Pace::FastForward));
    }
    // Keeps a queued message from being played live, with its banner and its sound.
    template <class T>
    Handlers& IgnoreCatchUp() {
        return Add(Envelope::CatchUp, TypeOf<T>(), nullptr);
    }
    // Live, and as a catch-up while that moment lies ahead on the server's clock.
    template <class T>
    Handlers& LiveAndUntil(DateTime T::* end, Handler<T> handler) {
        return Live<T>(handler).Add(Envelope::CatchUp, TypeOf<T>(), [=](Object& self, const void* record) {
            if (LiesAhead(static_cast<const T*>(record)->*end)) handler.call(self, record);
        });
    }
    // For a message that travels without an envelope.
    template <class T>
    Handlers& Bare(Handler<T> handler) {
        return Add(Envelope::None, TypeOf<T>(), std::move(handler.call));
    }

    const std::vector<Entry>& Entries() const { return entries_; }

private:
    static bool LiesAhead(DateTime moment);
    Handlers& Add(Envelope envelope, const TypeInfo& type, decltype(Entry::call) call);

    Ref<Object> presenter_;
    std::vector<Entry> entries_;
};

}  // namespace dezaz::match
