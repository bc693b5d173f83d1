/*
 * Carries out a repair of the stored chats, apart from the requests themselves. Operation packs
 * the request into a Run and hands it to the variant, which brackets each page it fetches with
 * BeginFixing and EndFixing. The marks these leave in fixingCache_ turn away a second repair of
 * the same chat.
 */
#include "social/hub/chat/InitializeChatListAbstract.h"

#include "data/store/DataFields.h"
#include "engine/loop/Time.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/hub/chat/model/SocialManager.h"

namespace dezaz::social {

bool InitializeChatListAbstract::Run::IsStale() const {
    return playerId != data::Field<data::ID>().value;
}

void InitializeChatListAbstract::Run::Fail(const char* text) {
    // Several requests of one run can fail; only the first failure is reported.
    if (std::exchange(hasFailed, true)) return;
    if (!IsStale()) foundation::Toast(text);
    Call(DisableLoading);
}

void InitializeChatListAbstract::Operation() {
    const auto run =
        std::make_shared<Run>(Run{std::exchange(dto, {}), data::Field<data::ID>().value, shared_from_this()});
    if (!PrivateChats()) return run->Fail();
    if (IsBeingFixed(run->CacheShouldFix)) return run->Fail("لطفا چند لحظه بعد تلاش کنید.");
    StartGivingData(run);
}

bool InitializeChatListAbstract::IsBeingFixed(int chatId) const {
    constexpr double secondsGivenToARepair = 30;
    const auto found = fixingCache_.find(chatId);
    // A request that is never answered blocks its chat for 30 seconds at most: begun at 100, a try
    // at 120 is refused and one at 131 goes through.
    return found != fixingCache_.end() && Time::RealNow() - found->second < secondsGivenToARepair;
}

void InitializeChatListAbstract::BeginFixing(int chatId) {
    fixingCache_[chatId] = Time::RealNow();
}

void InitializeChatListAbstract::EndFixing(Run& run, int chatId, const dezaz::Action& file) {
    // Cleared before the outcome is looked at, so a failed or stale run does not hold up the next
    // try.
    fixingCache_.erase(chatId);
    if (!file || run.IsStale()) return run.Fail();
    file();
    Call(run.CacheInitilizingEnded);
}

}  // namespace dezaz::social
