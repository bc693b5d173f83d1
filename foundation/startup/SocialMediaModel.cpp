/*
 * Makes the three fields of SocialMediaModel known to reflection.
 */
#include "foundation/startup/SocialMediaModel.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::foundation {

REFLECT(SocialMediaModel, name, url, image)

}  // namespace dezaz::foundation
