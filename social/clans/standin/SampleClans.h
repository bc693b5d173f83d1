#pragma once

#include "standin/backend/World.h"

namespace dezaz::standin::clans {

// Sample players knock at a clan that a real player has founded, and sample leaders let him in. Both take a moment.
void SendSampleApplicants(World& world, int clanId);
void LetSampleLeaderAnswer(World& world, int clanId, int applicantId);

}  // namespace dezaz::standin::clans
