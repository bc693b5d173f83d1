#pragma once

#include "data/services/cache/ServerDocuments.h"
#include "foundation/app/FeatureSwitch.h"

namespace dezaz::meta {

struct AdvanceSupporterActivationService final : foundation::FeatureSwitch {};

bool AreSupportersActive();

class AdvanceSupporterDataGetterRequesterService final : public Object, public foundation::Service {
public:
    // Fails without the types or the relations. Without a usable configuration it switches the feature off and
    // succeeds.
    void FetchAdvanceSupportDataFromServer(Action onSuccess, Action onFailure) {
        data::ReportOutcome(Load(), onSuccess, onFailure);
    }

private:
    Task<> Load();
};

}  // namespace dezaz::meta
