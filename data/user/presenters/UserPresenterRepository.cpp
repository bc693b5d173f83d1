/*
 * Answers which template, attribute and presenter belong together by searching rows that store
 * classes as names. The names are resolved to types before they are compared, so different
 * spellings that lead to one class count as equal.
 */
#include "data/user/presenters/UserPresenterRepository.h"

#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(UserPresenterConfigImplementation, userPresenterPrefab, Required(userAttributeType),
        Required(userPresenterType))
REFLECT(UserPresenterRepository, userPresenterConfig)

const Template& UserPresenterRepository::GetPrefabOfType(const TypeInfo& userPresenterType) const {
    return RowWhere(&Row::userPresenterType, userPresenterType).userPresenterPrefab;
}

const TypeInfo& UserPresenterRepository::GetUserAttributeOfType(const TypeInfo& userPresenterType) const {
    return GetTypeByName(RowWhere(&Row::userPresenterType, userPresenterType).userAttributeType);
}

const TypeInfo& UserPresenterRepository::GetUserPresenterOfType(const TypeInfo& userAttributeType) const {
    return GetTypeByName(RowWhere(&Row::userAttributeType, userAttributeType).userPresenterType);
}

const TypeInfo& UserPresenterRepository::GetTypeByName(std::string_view name) {
    const TypeInfo* type = FindType(name);
    Expect(type, "[UserPresenterRepository] There is no class {}", name);
    return *type;
}

// The column is a pointer to a member, which lets one search serve both directions, from presenter
// to attribute and back.
const UserPresenterRepository::Row& UserPresenterRepository::RowWhere(std::string Row::* column,
                                                                      const TypeInfo& type) const {
    // Names are resolved row by row up to the match, so an unknown name in an earlier row fails
    // the lookup of a later one too.
    const Row* found = FindIf(userPresenterConfig, [&](const Row& row) { return GetTypeByName(row.*column) == type; });
    Expect(found, "[UserPresenterRepository] No row names {}", type.Name());
    return *found;
}

}  // namespace dezaz::data
