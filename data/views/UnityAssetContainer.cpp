/*
 * Registers the base class of asset containers with reflection, without any fields.
 */
#include "data/views/UnityAssetContainer.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(UnityAssetContainer)

}  // namespace dezaz::data
