/*
 * Names the table's five places for reflection; no behaviour is added.
 */
#include "match/board/MatchTable.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::match {

REFLECT(MatchTable, headerButtons, footerButtons, footerCorner, tableTop, flights)

}  // namespace dezaz::match
