/*
 * Registers the panel's two references for reflection, on top of what ButtonView registers.
 */
#include "match/board/turns/GameMasterSpeechPanelView.h"

#include "engine/reflect/Reflect.h"
#include "match/board/turns/OwnMicrophone.h"

namespace dezaz::match {

REFLECT(GameMasterSpeechPanelView, Base(ButtonView), muteOption, playerVisualContainer)

}  // namespace dezaz::match
