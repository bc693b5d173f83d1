/*
 * Registers the attribute interfaces and their implementations with reflection, which fetching by
 * kinds and matching for an update both rely on.
 */
#include "data/user/model/UserAttributeImplementations.h"

#include "engine/reflect/Reflect.h"

// The argument must be a string literal, since it is joined to the prefix by the compiler.
#define USER_ATTRIBUTE_NAME(name) "Velkor.User.RunTime.BusinessLogic.UseCase.Main.Attribute." name

namespace dezaz::data {

// Keep these bases in step with the C++ ones: AllOfKinds asks reflection, while FirstOfKind uses a
// dynamic cast.
REFLECT(UserAttribute)
REFLECT(UserIdentification, Base(UserAttribute))
REFLECT(UserProfile, Base(UserAttribute))
REFLECT(UserCosmetic, Base(UserAttribute))
REFLECT(UserProgression, Base(UserAttribute))
REFLECT(UserTag, Base(UserAttribute))

REFLECT(UserIdentificationImplementation, Base(UserIdentification),
        FullName(USER_ATTRIBUTE_NAME("UserIdentificationImplementation")))
REFLECT(UserProfileImplementation, Base(UserProfile), FullName(USER_ATTRIBUTE_NAME("UserProfileImplementation")))
REFLECT(UserCosmeticImplementation, Base(UserCosmetic), FullName(USER_ATTRIBUTE_NAME("UserCosmeticImplementation")))
REFLECT(UserProgressionImplementation, Base(UserProgression),
        FullName(USER_ATTRIBUTE_NAME("UserProgressionImplementation")))
REFLECT(UserTagImplementation, Base(UserTag), FullName(USER_ATTRIBUTE_NAME("UserTagImplementation")))

}  // namespace dezaz::data
