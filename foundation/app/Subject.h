/*
 * Declares an observer pattern in which the subject passes itself to UpdateInfo, so that an
 * observer can read the state from it.
 */
#pragma once

#include <vector>

#include "engine/base/Ref.h"

namespace dezaz::foundation {

class ISubject;

class IObserver {
public:
    virtual ~IObserver() = default;
    virtual void UpdateInfo(ISubject& subject) = 0;
};

class ISubject {
public:
    virtual ~ISubject() = default;
    virtual void Attach(IObserver& observer) = 0;
    virtual void Detach(IObserver& observer) = 0;
    virtual void Notify() = 0;
};

class Subject : public Object, public ISubject {
public:
    void Attach(IObserver& observer) override;
    void Detach(IObserver& observer) override;
    void Notify() override;

    // Assigning it informs nobody; call Notify afterwards.
    int State = 0;

private:
    // One entry per Attach: an observer attached twice is called twice, and needs two Detach
    // calls.
    std::vector<Ref<IObserver>> observers_;
};

}  // namespace dezaz::foundation
