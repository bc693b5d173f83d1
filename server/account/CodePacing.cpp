#include "server/account/CodePacing.h"

#include <algorithm>

#include "data/store/DataFields.h"
#include "server/support/ServerClock.h"

namespace dezaz::server {

void CodePacing::NoteCodeSent(std::string_view recipient) {
    data::Field<data::LastCodeRecipient>().SetValue(recipient);
    data::Field<data::NextCodeResendTime>().SetValue(UnixTime::GetCurrentUnixTime() + pauseSeconds);
}

bool CodePacing::IsCodeFresh(std::string_view recipient) {
    return recipient == data::Field<data::LastCodeRecipient>().value &&
           UnixTime::GetCurrentUnixTime() <= data::Field<data::NextCodeResendTime>().value;
}

int CodePacing::SecondsLeft(std::string_view recipient) {
    if (!IsCodeFresh(recipient)) return 0;
    const std::int64_t left = data::Field<data::NextCodeResendTime>().value - UnixTime::GetCurrentUnixTime();
    return static_cast<int>(std::min<std::int64_t>(left, pauseSeconds));
}

void CodePacing::Reset() {
    data::Field<data::NextCodeResendTime>().SetValue(0);
}

}  // namespace dezaz::server
