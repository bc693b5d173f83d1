/*
 * Keeps one shared list of active popups and closes them as a group. Every access goes through
 * LivePopups, which first drops the entries that have become null.
 */
#include "foundation/ui/PopupRegistry.h"

#include "engine/base/Global.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz::foundation {
namespace {

struct ActivePopups {
    std::vector<Ref<BasePopup>> list;
};

std::vector<Ref<BasePopup>>& LivePopups() {
    auto& list = Global<ActivePopups>().list;
    std::erase(list, nullptr);
    return list;
}

}  // namespace

void PopupRegistry::Register(BasePopup* popup) {
    if (popup && !Contains(LivePopups(), popup)) LivePopups().emplace_back(popup);
}

void PopupRegistry::Unregister(BasePopup* popup) {
    RemoveFirst(LivePopups(), popup);
}

int PopupRegistry::Count() {
    return static_cast<int>(LivePopups().size());
}

void PopupRegistry::CloseAll(float closeDelay, Action onAllClosed) {
    // Works on a copy, so a popup that unregisters while it closes cannot disturb the loop.
    const std::vector<Ref<BasePopup>> popups = LivePopups();
    if (popups.empty()) return Call(onAllClosed);
    // With three popups left goes 3, 2, 1, 0, and the last call runs onAllClosed.
    const Action countOne = [left = std::make_shared<size_t>(popups.size()), onAllClosed] {
        if (--*left == 0) Call(onAllClosed);
    };
    for (const Ref<BasePopup>& popup : popups) {
        // A popup that fails to close is counted here, or onAllClosed would never run.
        if (!RunLoggingFailure([&] { popup->Close(countOne, closeDelay); })) countOne();
    }
}

void PopupRegistry::CloseAllImmediate(Action onAllClosed) {
    CloseAll(0, std::move(onAllClosed));
}

}  // namespace dezaz::foundation
