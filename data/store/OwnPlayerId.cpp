/*
 * Parses the ID field's text on each call; text that is no number gives 0.
 */
#include "data/store/OwnPlayerId.h"

#include "data/store/DataFields.h"
#include "engine/base/Strings.h"

namespace dezaz::data {

int OwnPlayerId() {
    return ParseInt(Field<ID>().value).value_or(0);
}

}  // namespace dezaz::data
