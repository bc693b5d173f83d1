/*
 * Runs deferred commands one at a time, in the order they were added, while no popup is open. They
 * wait in a global list, not in the component.
 */
#include "foundation/ui/PopupQueue.h"

#include "engine/base/Global.h"
#include "engine/loop/Time.h"
#include "engine/reflect/Reflect.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"

namespace dezaz::foundation {
namespace {

struct DeferredCommand {
    float delay;
    Action func;
};

struct DeferredCommands : std::vector<DeferredCommand> {};

}  // namespace

REFLECT(PopupQueue)

void PopupQueue::Add(float delay, Action func) {
    Global<DeferredCommands>().push_back({delay, std::move(func)});
}

void PopupQueue::Update() {
    auto& commands = Global<DeferredCommands>();
    if (commands.empty()) return;
    const auto* manager = PopupAndStateManagerInstance();
    if (!manager || manager->CurrentPopup()) return;
    // An open popup halts this count without resetting it. Each delay counts from the command
    // before: with 2 and 3, the second runs 3 seconds after the first.
    delayCounter_ += Time::Delta();
    if (delayCounter_ < commands.front().delay) return;
    delayCounter_ = 0;
    // Moved out and erased before the call, so the command may itself add others.
    const Action func = std::move(commands.front().func);
    commands.erase(commands.begin());
    Call(func);
}

}  // namespace dezaz::foundation
