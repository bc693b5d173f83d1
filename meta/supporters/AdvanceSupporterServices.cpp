/*
 * Loads the data that the supporters' feature rests on and tells whether the feature is on. Load
 * fetches four documents one after another into the container that SupportBaseData returns, and
 * each request starts when the one before it has ended.
 */
#include "meta/supporters/AdvanceSupporterServices.h"

#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "meta/supporters/model/SupportBaseData.h"
#include "meta/supporters/server/SupporterRequests.h"

namespace dezaz::meta {

PLAIN_INSTALLER(AdvanceSupporterActivationServiceInstaller, AdvanceSupporterActivationService)
PLAIN_INSTALLER(AdvanceSupporterDataGetterRequesterServiceInstaller, AdvanceSupporterDataGetterRequesterService)

bool AreSupportersActive() {
    return foundation::ServiceLocator::Find<AdvanceSupporterActivationService>().IsActive();
}

Task<> AdvanceSupporterDataGetterRequesterService::Load() {
    if (!AreSupportersActive()) co_return;
    SupportBaseDataContainerService& base = SupportBaseData();
    base.supportTypes = co_await RequestSupportBaseData("types/");
    base.mentionTypes = co_await RequestSupportBaseData("mention_types/");
    base.reactions = co_await RequestSupportBaseData("reactions/");
    base.configuration = co_await RequestSupportBaseData("config");
    // Checked before the types, so that an unusable configuration ends in a switched-off feature
    // and not in a failure, even if the types are missing as well.
    if (!base.HasRequiredSettings()) {
        Log::Error("[AdvanceSupporter] The configuration is missing or incomplete");
        foundation::ServiceLocator::Find<AdvanceSupporterActivationService>().SetFeatureActivationState(false);
        co_return;
    }
    // The reactions are not part of this check, so a load without them can still succeed.
    Expect(base.supportTypes.IsArray() && base.mentionTypes.IsArray(), "The supporters' types could not be fetched");
}

}  // namespace dezaz::meta
