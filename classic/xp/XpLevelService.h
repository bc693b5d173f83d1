#pragma once

#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::classic {

struct XpLevelData {
    int Id = 0;
    int Index = 0;
    int StartXp = 0;
    JsonNode XpReward;
};

// The experience at which each level begins, in the backend's order.
class IXpLevelService : public foundation::Service {
public:
    virtual void SetLevelData(std::vector<XpLevelData> xpLevelData) = 0;
    // Null when the table has no such level.
    virtual const XpLevelData* GetLevelData(int level) const = 0;
    virtual const std::vector<XpLevelData>& GetAllLevelData() const = 0;
};

}  // namespace dezaz::classic
