#pragma once

#include <vector>

#include "engine/reflect/TypeInfo.h"
#include "engine/templates/Template.h"

namespace dezaz::data {

// The classes go by their full or their short names.
struct UserPresenterConfigImplementation {
    Template userPresenterPrefab;
    std::string userAttributeType;
    std::string userPresenterType;
};

// Says which presenters a screen has, from which templates they come and which attribute each shows.
// Asking for a class that has no row fails.
class UserPresenterRepository {
public:
    const Template& GetPrefabOfType(const TypeInfo& userPresenterType) const;
    const TypeInfo& GetUserAttributeOfType(const TypeInfo& userPresenterType) const;
    const TypeInfo& GetUserPresenterOfType(const TypeInfo& userAttributeType) const;
    const std::vector<UserPresenterConfigImplementation>& GetUserPresenterConfigs() const {
        return userPresenterConfig;
    }

    // Fails when no class has the name.
    static const TypeInfo& GetTypeByName(std::string_view name);

    std::vector<UserPresenterConfigImplementation> userPresenterConfig;

private:
    using Row = UserPresenterConfigImplementation;

    const Row& RowWhere(std::string Row::* column, const TypeInfo& type) const;
};

}  // namespace dezaz::data
