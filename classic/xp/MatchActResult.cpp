/*
 * Registers the fields of the act records for reflection, nothing more.
 */
#include "classic/xp/MatchActResult.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(ActDto, id, name, code)
REFLECT(ActXpDto, act, cup, maturity, coin)

}  // namespace dezaz::classic
