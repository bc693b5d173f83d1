#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/app/FeatureSwitch.h"

namespace dezaz::meta {

struct AdvanceSupporterActivationService final : foundation::FeatureSwitch {};

class AdvanceSupporterDataGetterRequesterService final : public Object, public foundation::Service {
public:
    // The game goes on without supporters: a failure switches the feature off and counts as a success.
    void FetchAdvanceSupportDataFromServer(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

    // The lists are null when they could not be fetched.
    JsonNode supportTypes, mentionTypes, reactions, configuration;

private:
    Task<> Load();
};

}  // namespace dezaz::meta
