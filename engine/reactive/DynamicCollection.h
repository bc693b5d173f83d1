#pragma once

#include "engine/base/Error.h"
#include "engine/base/Lists.h"
#include "engine/base/Ref.h"
#include "engine/reactive/ObservableSubject.h"

namespace dezaz {

template <class T>
struct CollectionChangeEvent {
    int index = 0;
    // The element that was added or removed, or the new one of a replacement.
    T value;
};

// A list that tells of its changes, each before the new count. Nothing is replayed to a late observer.
template <class T>
class DynamicCollection : public Object {
public:
    using Change = CollectionChangeEvent<T>;

    int Count() const { return static_cast<int>(items_.size()); }
    const T& operator[](int index) const { return items_[Checked(index)]; }
    auto begin() const { return items_.begin(); }
    auto end() const { return items_.end(); }

    void Add(T item) {
        items_.push_back(item);
        TellWithCount(added_, Change{Count() - 1, std::move(item)});
    }
    // The first that is equal. Returns whether there was one.
    bool Remove(T item) {
        const int index = IndexOf(items_, item);
        if (index < 0) return false;
        items_.erase(items_.begin() + index);
        TellWithCount(removed_, Change{index, std::move(item)});
        return true;
    }
    void Replace(int index, T item) {
        items_[Checked(index)] = item;
        replaced_.OnNext({index, std::move(item)});
    }
    void Clear() { std::exchange(items_, {}).empty() ? reset_.OnNext({}) : TellWithCount(reset_, Unit()); }
    // Completes the streams.
    void Dispose() {
        for (auto* changes : {&added_, &removed_, &replaced_}) changes->OnCompleted();
        reset_.OnCompleted();
        countChanged_.OnCompleted();
    }

    Observable<Change> ObserveAdd() const { return added_.AsObservable(); }
    Observable<Change> ObserveRemove() const { return removed_.AsObservable(); }
    Observable<Change> ObserveReplace() const { return replaced_.AsObservable(); }
    Observable<Unit> ObserveReset() const { return reset_.AsObservable(); }
    Observable<int> ObserveCountChanged() const { return countChanged_.AsObservable(); }

private:
    int Checked(int index) const {
        Expect(index >= 0 && index < Count(), "There is no element {} among {}", index, Count());
        return index;
    }

    template <class Notice>
    void TellWithCount(const ObservableSubject<Notice>& subject, Notice notice) {
        // An observer may close the screen that owns the list.
        const Ref<DynamicCollection> self = this;
        subject.OnNext(std::move(notice));
        if (self) countChanged_.OnNext(Count());
    }

    std::vector<T> items_;
    ObservableSubject<Change> added_, removed_, replaced_;
    ObservableSubject<Unit> reset_;
    ObservableSubject<int> countChanged_;
};

template <class T>
using ReadOnlyDynamicCollection = const DynamicCollection<T>;

}  // namespace dezaz
