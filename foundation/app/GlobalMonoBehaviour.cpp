/*
 * Runs appended actions on each frame or fixed step, and single actions once a condition holds.
 * Appended actions stay for the component's life.
 */
#include "foundation/app/GlobalMonoBehaviour.h"

#include "engine/reflect/Reflect.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::foundation {
namespace {

// An action that is appended meanwhile waits for the next walk.
void WalkActions(const std::vector<Action>& actions) {
    // An index still fits after an append has moved the vector's storage, where an iterator would
    // not; the count taken beforehand leaves new actions out.
    for (size_t index = 0, count = actions.size(); index < count; ++index) Call(actions[index]);
}

Routine ActOnceTrue(std::function<bool()> condition, Action action) {
    co_await Until(std::move(condition));
    Call(std::move(action));
}

}  // namespace

REFLECT(GlobalMonoBehaviour)

void GlobalMonoBehaviour::OnStart() {
    ServiceLocator::Register(this);
}
void GlobalMonoBehaviour::Update() {
    WalkActions(updateActionList_);
}
void GlobalMonoBehaviour::FixedUpdate() {
    WalkActions(fixedUpdateActionList_);
}

// Both arguments are moved into the routine, since it goes on after this call has returned.
void GlobalMonoBehaviour::ExecuteCoroutine(std::function<bool()> condition, Action targetAction) {
    StartRoutine(ActOnceTrue(std::move(condition), std::move(targetAction)));
}

}  // namespace dezaz::foundation
