/*
 * Builds the name under which a message is logged.
 */
#include "match/link/api/Message.h"

#include "engine/base/Format.h"

namespace dezaz::match {

std::string_view EnvelopeName(Envelope envelope) {
    // Indexed by the enum's value, so the order must follow Envelope: Live is 2 and gives
    // "GeneralResponseModel".
    constexpr std::string_view names[] = {"", "GeneralGameRequestModel", "GeneralResponseModel", "RejoinResponseModel"};
    return names[static_cast<int>(envelope)];
}

std::string Message::Name() const {
    return envelope_ == Envelope::None ? Type().Name() : Format("{}<{}>", EnvelopeName(envelope_), Type().Name());
}

}  // namespace dezaz::match
