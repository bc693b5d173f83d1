#pragma once

#include <vector>

#include "engine/base/Global.h"
#include "engine/base/Ref.h"

namespace dezaz::match {

// The presenters of the running match, which their initializers own.
class PresenterRegistry {
public:
    static void Register(Object* presenter) { Global<PresenterRegistry>().presenters_.emplace_back(presenter); }

    template <class T>
    static std::vector<T*> All() {
        std::vector<T*> found;
        for (const Ref<Object>& presenter : Global<PresenterRegistry>().presenters_) {
            if (auto* match = dynamic_cast<T*>(presenter.Get())) found.push_back(match);
        }
        return found;
    }

private:
    std::vector<Ref<Object>> presenters_;
};

}  // namespace dezaz::match
