/*
 * Registers the four layers of MatchPanels with the engine's reflection.
 */
#include "match/panels/MatchPanels.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(MatchPanels, Base(Component), cards, prompts, dialogs, toasts)

}  // namespace dezaz::match
