#pragma once

#include "classic/model/Enums.h"

namespace dezaz::classic {

class BasicCommand;

// Something a player did at night that may earn him XP.
struct NightDeed {
    enum class Kind {
        SixthSense,
        BossShot,
        Disabling,
        DezazShot,
        QuillardInquiry,
        Heal,
        ProfessionalShot,
        Resurrection
    };

    Kind kind;
    int owner = nobody;
    RoleList ownerRole = RoleList::Default;
    RoleList targetRole = RoleList::Default;
    bool succeeded = false;
    int target = nobody;
};

// Turns deeds into XP. A match has one only while the XP system is on.
class IGameActionProcessor {
public:
    virtual ~IGameActionProcessor() = default;

    virtual void Register(const NightDeed& deed) = 0;
    // On the host, before a command goes out. Its payload and the host's copy of the match tell the deeds of the day.
    virtual void OnSending(const BasicCommand& command) = 0;
};

}  // namespace dezaz::classic
