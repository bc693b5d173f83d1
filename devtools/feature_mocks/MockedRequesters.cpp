/*
 * Stands in for four of the player panel's requesters with fixed answers, so the panels can be
 * walked through to their success states. The implementations hold no state, and nothing that is
 * sent is kept. RegisterMockedRequesters() puts one shared instance of each into the service
 * locator and must run before a panel looks them up.
 */
#include "devtools/feature_mocks/MockedRequesters.h"

#include "foundation/locator/ServiceLocator.h"
#include "match/panels/player/AddFriendRequester.h"
#include "match/panels/player/InGameReportRequesters.h"
#include "match/panels/player/ProfileRequesters.h"

namespace dezaz::devtools {
namespace {

// Says yes whatever the three strings are, so a refused request cannot be seen with it.
struct AddFriendRequesterMockImplementation final : Object, match::AddFriendRequesterService {
    Task<bool> SendRequest(std::string, std::string, std::string) override { co_return true; }
};

// Every id gets the same profile. The optional is always filled, so the case of a missing profile
// does not occur.
struct PlayerProfileGetterRequesterMockImplementation final : Object, match::PlayerProfileGetterRequestService {
    Task<std::optional<match::ProfileResponse>> SendRequest(std::string) override {
        co_return match::ProfileResponse{.VelkorId = "vlk-3234678234",
                                         .AvatarId = "1",
                                         .ProfileName = "امیرحسین",
                                         .Cup = 7000,
                                         .CityWins = 100,
                                         .CityLoses = 40,
                                         .DezazWins = 200,
                                         .DezazLoses = 10,
                                         .MaturityLevel = 666};
    }
};

// Accepts each report and drops its content.
struct InGameReportSubmitRequestMockImplementation final : Object, match::InGameReportSubmitRequesterService {
    Task<bool> SendRequest(match::SubmitReportDto, std::string) override { co_return true; }
};

struct InGameReportOptionsGetterRequesterMockImplementation final : Object,
                                                                    match::InGameReportOptionsGetterRequestService {
    // Builds the list anew on each call and keeps nothing between calls.
    Task<std::vector<match::InGameReportOption>> GetOrSendRequest(bool isIncludeGod) override {
        std::vector<match::InGameReportOption> reasons = {
            {3, "mock-reason-3", "رفتار نامناسب", 4, "کج خلقی"},
            {4, "mock-reason-4", "مغایرت سنی", 3, "تغییر رده سنی و"},
            {5, "mock-reason-5", "اسم نامناسب", 0},
            {6, "mock-reason-6", "ترک کردن بازی", 1},
            {7, "mock-reason-7", "توهین و بی احترامی", 2, "فحاشی\r\nکلمات رکیک\r\nقسم دادن\r\n..."},
            {2, "mock-reason-2", "اطلاق نقش", 6},
        };
        // Replaces the last reason instead of adding one, so the list has six entries either way:
        // with the flag, id 8 stands where id 2 was. The entry to be replaced must stay at the end
        // of the list.
        if (isIncludeGod) reasons.back() = {8, "mock-reason-8", "رفتار نا عادلانه", 11};
        co_return reasons;
    }
};

}  // namespace

void RegisterMockedRequesters() {
    using foundation::ServiceLocator;
    ServiceLocator::Register(std::make_shared<AddFriendRequesterMockImplementation>());
    ServiceLocator::Register(std::make_shared<PlayerProfileGetterRequesterMockImplementation>());
    ServiceLocator::Register(std::make_shared<InGameReportSubmitRequestMockImplementation>());
    ServiceLocator::Register(std::make_shared<InGameReportOptionsGetterRequesterMockImplementation>());
}

}  // namespace dezaz::devtools
