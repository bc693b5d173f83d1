#pragma once

#include <vector>

#include "engine/scene/Component.h"

namespace dezaz::foundation {

// Base of the menu's pages and of list screens. Its waits end without a call when the view is deactivated.
class BaseView : public Component {
public:
    void Wait(float time, Action doneAction) {
        activeCoroutine = RunAfter(time, [doneAction] { Call(doneAction); });
    }
    void WaitFrame(Action doneAction, int frameNumber);
    void WaitUntill(std::function<bool()> predicate, Action doneAciton);

    // Hands the items over in portions, one portion a frame. The list is shared so that it may grow meanwhile.
    template <class T, class Function>
    void LazyLoadList(std::shared_ptr<std::vector<T>> list, Function action, int partion, bool asceding) {
        const auto count = [list] { return static_cast<int>(list->size()); };
        StartRoutine(LazyLoad(count, partion, [list, action](int index) { action(T((*list)[index])); }, asceding));
    }
    template <class T, class Function>
    void LazyLoadList(std::vector<T> list, Function action, int partion, bool asceding) {
        LazyLoadList(std::make_shared<std::vector<T>>(std::move(list)), std::move(action), partion, asceding);
    }

protected:
    // That of the last Wait.
    RoutineHandle activeCoroutine;

private:
    static Routine LazyLoad(std::function<int()> count, int partion, Callback<int> action, bool asceding);
};

}  // namespace dezaz::foundation
