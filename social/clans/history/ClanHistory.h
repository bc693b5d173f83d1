#pragma once

#include "social/clans/rules/ClanAction.h"

namespace dezaz {
class JsonNode;
}  // namespace dezaz

namespace dezaz::social::clans {

// From {"id", "notification_type", "initiator", "target", "metadata": {"extend_duration"}, "created_time"}. None for an
// unknown type, and when somebody is missing whom the sentence must name.
std::optional<ClanAction> CreateClanAction(const JsonNode& notification);

// The entry as a sentence; empty for a kind that no history holds.
std::string CreateMessage(const ClanAction& action);

}  // namespace dezaz::social::clans
