#pragma once

#include "classic/commands/payloads/DayPayloads.h"
#include "classic/commands/payloads/ExitPayloads.h"
#include "classic/commands/payloads/MatchPayloads.h"
#include "classic/commands/payloads/NightPayloads.h"
#include "classic/commands/payloads/VotePayloads.h"
