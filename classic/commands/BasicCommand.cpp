#include "classic/commands/BasicCommand.h"

#include "classic/commands/CommandTable.h"
#include "engine/base/Bind.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

REFLECT(CommandData, commandTimer, commandNumber, opCode, dayNumber)

const CommandKind& BasicCommand::Kind() const {
    return *FindCommandKind(GetOpCode());
}

std::string_view BasicCommand::Name() const {
    return Kind().name;
}

// A payload begins with its CommandData, so the two share their address.
std::string BasicCommand::ToString() const {
    return WriteRecord(Kind().payload(), &payload_).Dump();
}

Result<> BasicCommand::ReadPayload(const JsonNode& json, SeatRange seats) {
    const CommandKind& kind = Kind();
    Reading reading;
    const bool isRead = ReadRecord(kind.payload(), &payload_, json, reading);
    // The reader takes members in any letter case, so a text could name a second kind.
    payload_.opCode = kind.code;
    if (!isRead) return Failure{Format("{} is malformed: {}", kind.name, reading.Problem())};
    if (!IsSound(seats)) return Failure{Format("{} names a seat or a value that the match does not have", kind.name)};
    return {};
}

void BasicCommand::Finish() {
    if (!std::exchange(isFinished, true)) Call(std::exchange(onComplete, {}));
}

Action BasicCommand::Finisher() {
    return Bind(this, &BasicCommand::Finish);
}

}  // namespace dezaz::classic
