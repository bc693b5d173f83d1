#include "meta/supporters/AdvanceSupporterServices.h"

#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {
namespace {

Task<JsonNode> FetchSupporterList(std::string name) {
    try {
        co_return co_await data::FetchList(Format("/api/advance_supporter/{}/", name));
    } catch (const Error&) {
        co_return nullptr;
    }
}

}  // namespace

PLAIN_INSTALLER(AdvanceSupporterActivationServiceInstaller, AdvanceSupporterActivationService)
PLAIN_INSTALLER(AdvanceSupporterDataGetterRequesterServiceInstaller, AdvanceSupporterDataGetterRequesterService)

Task<> AdvanceSupporterDataGetterRequesterService::Load() {
    if (!foundation::ServiceLocator::Find<AdvanceSupporterActivationService>().IsActive()) co_return;
    supportTypes = co_await FetchSupporterList("types");
    mentionTypes = co_await FetchSupporterList("mention_types");
    reactions = co_await FetchSupporterList("reactions");
    try {
        configuration = co_await data::FetchObject("/api/advance_supporter/config");
    } catch (const Error& failure) {
        Log::Error("[AdvanceSupporter] {}", failure.what());
        foundation::ServiceLocator::Find<AdvanceSupporterActivationService>().SetFeatureActivationState(false);
    }
}

}  // namespace dezaz::meta
