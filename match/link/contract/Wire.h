#pragma once

#include "engine/reflect/Reflect.h"

// Enters a record into the contract: its namespace on the wire, its name, then the items of a REFLECT line.
#define WIRE(space, Record, ...) REFLECT(Record, FullName(space "." #Record) __VA_OPT__(, ) __VA_ARGS__)

#define NS_ADAPTERS "InterfaceAdapters.Contract"
#define NS_FRAMEWORKS "Frameworks.Contract"
#define NS_GAME_RULES "GameRules.Application.Contract"
#define NS_PORTS NS_GAME_RULES ".Ports"
#define NS_OUTPUT NS_GAME_RULES ".Boundary.Output"
#define NS_RESPONSES NS_OUTPUT ".Responses"
#define NS_REQUESTS NS_GAME_RULES ".Boundary.Input.Requests"
