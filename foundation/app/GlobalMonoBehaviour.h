#pragma once

#include "engine/templates/Instantiate.h"
#include "foundation/locator/Service.h"

namespace dezaz::foundation {

// Lends the frame loop to those who are no component. It can be found from its first frame on.
class GlobalMonoBehaviour final : public Component, public Service {
public:
    void AppendUpdateAction(Action action) { updateActionList_.push_back(std::move(action)); }
    void AppendFixedUpdateAction(Action action) { fixedUpdateActionList_.push_back(std::move(action)); }

    void ExecuteCoroutine(float delay, Action targetAction) { RunAfter(delay, std::move(targetAction)); }
    void ExecuteCoroutine(std::function<bool()> condition, Action targetAction);

    template <class T>
    T* InstantiatePrefab(const Template& stored, ParentObject parent) {
        return Instantiate<T>(stored, parent);
    }

private:
    void OnStart() override;
    void Update() override;
    void FixedUpdate() override;

    std::vector<Action> updateActionList_;
    std::vector<Action> fixedUpdateActionList_;
};

}  // namespace dezaz::foundation
