#pragma once

#include "engine/base/Action.h"

namespace dezaz::foundation {

class BasePopup;

// The popups that are active, whoever opened them.
namespace PopupRegistry {

void Register(BasePopup* popup);
void Unregister(BasePopup* popup);
int Count();
// With their animations.
void CloseAll(float closeDelay, Action onAllClosed = {});
void CloseAllImmediate(Action onAllClosed = {});

}  // namespace PopupRegistry

}  // namespace dezaz::foundation
