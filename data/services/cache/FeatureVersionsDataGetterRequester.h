/*
 * Declares the asynchronous request for the configurations' versions, as an interface and its
 * implementation. The result has the type that FeatureVersionContainerService::Initialize takes.
 */
#pragma once

#include <optional>

#include "data/services/cache/FeatureConfigType.h"
#include "engine/async/Task.h"

namespace dezaz::data {

class FeatureVersionsDataGetterRequester {
public:
    virtual ~FeatureVersionsDataGetterRequester() = default;

    // None when the request failed.
    virtual Task<std::optional<FeatureVersions>> RequestToGetFeatureVersions() = 0;
};

class FeatureVersionsDataGetterRequesterImplementation final : public FeatureVersionsDataGetterRequester {
public:
    Task<std::optional<FeatureVersions>> RequestToGetFeatureVersions() override;
};

}  // namespace dezaz::data
