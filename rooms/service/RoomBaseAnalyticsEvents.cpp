/*
 * Turns what happens in a room into micro events and hands them to the event manager. The helpers
 * for creation and joining choose the type and build the id, then go through Propagate, which maps
 * a type to its event and raises it. NormalizeDuration brings a plan's length to the short form
 * that ends the creation id.
 */
#include "rooms/service/RoomBaseAnalyticsEvents.h"

#include "engine/base/Strings.h"
#include "foundation/app/EventManager.h"
#include "foundation/app/MicroEvents.h"
#include "foundation/locator/ServiceLocator.h"
#include "rooms/service/PlanTexts.h"

namespace dezaz::rooms::RoomBaseAnalyticsEvents {
namespace {

// An event raised while no event manager is registered is dropped.
void Raise(const foundation::GameEvent& event) {
    if (auto* events = foundation::ServiceLocator::TryFind<foundation::EventManager>())
        events->Propagate(event, nullptr);
}

// 90 gives "1h30m" and 1440 gives "24h", as hours are not folded into days. Zero or less gives an
// empty text, which stands for no length.
std::string ShortFormOf(std::int64_t minutes) {
    const std::string hours = minutes >= 60 ? Format("{}h", minutes / 60) : "";
    return minutes % 60 > 0 ? Format("{}{}m", hours, minutes % 60) : hours;
}

// Whatever is no ASCII digit becomes a space, the bytes of Persian letters included, so
// "30ساعت30دقیقه" leaves 30 and 30. Persian digits are lost in the same way.
std::vector<int> NumbersIn(std::string text) {
    std::replace_if(text.begin(), text.end(), [](char letter) { return letter < '0' || letter > '9'; }, ' ');
    std::vector<int> numbers;
    for (const std::string& word : Split(text, " ")) {
        if (const std::optional<int> number = ParseInt(word)) numbers.push_back(*number);
    }
    return numbers;
}

}  // namespace

void Propagate(RoomBaseAnalyticsEventType type, const std::string& customId) {
    using enum RoomBaseAnalyticsEventType;
    using namespace foundation::micro_events;
    switch (type) {
        case RoomCreation: return Raise(RoomBaseRoomCreation(customId));
        case JoinVip: return Raise(RoomBaseJoinVip());
        case JoinNormal: return Raise(RoomBaseJoinNormal());
        case OwnershipTransferred: return Raise(RoomBaseOwnershipTransferred());
        case PlayerKickedOut: return Raise(RoomBasePlayerKickedOut());
        case PlayerSelectedAsModerator: return Raise(RoomBasePlayerSelectedAsModerator());
        case MatchStarted: return Raise(RoomBaseMatchStarted());
        case MatchFinished: return Raise(RoomBaseMatchFinished());
        case MatchPaidByOnePlayer: return Raise(RoomBaseMatchPaidByOnePlayer());
        case TutorialStepShown: return Raise(RoomBaseTutorialStep(customId));
    }
}

void PropagateRoomCreation(bool isVip, std::string_view duration) {
    const std::string length = NormalizeDuration(duration);
    // A duration that tells no length raises no event, rather than one with half an id.
    if (!length.empty()) Propagate(RoomBaseAnalyticsEventType::RoomCreation, (isVip ? "VIP:" : "Normal:") + length);
}

void PropagateRoomJoin(bool isVip) {
    Propagate(isVip ? RoomBaseAnalyticsEventType::JoinVip : RoomBaseAnalyticsEventType::JoinNormal);
}

std::string NormalizeDuration(std::string_view duration) {
    const std::string key = ReplaceAll(ToLower(duration), " ", "");
    // A time span is tried first: "06:00:00" gives "6h", and a bare "2" counts as days and gives
    // "48h".
    if (const std::optional<TimeSpan> span = ParsePlanDuration(key)) return ShortFormOf(span->TotalMinutes());
    const std::vector<int> numbers = NumbersIn(key);
    const bool namesMinutes = Contains(key, "min") || Contains(key, "دقیقه");
    // Two numbers beside a word for minutes are hours and minutes: 30 and 30 make 1830 minutes,
    // "30h30m". The 64-bit factor keeps a large hour count from overflowing an int.
    if (numbers.size() == 2 && namesMinutes) return ShortFormOf(std::int64_t{60} * numbers[0] + numbers[1]);
    if (numbers.empty() || numbers[0] == 0) return {};
    // Otherwise the first number takes one unit, with hours as the fallback: "7days" gives "7d".
    // Minutes are not folded here, so "90min" stays "90m".
    return ToText(numbers[0]) + (namesMinutes ? "m" : Contains(key, "day") || Contains(key, "روز") ? "d" : "h");
}

}  // namespace dezaz::rooms::RoomBaseAnalyticsEvents
