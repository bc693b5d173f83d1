/*
 * Plain records of a player: the one in a seat, the full user and a small extract of him.
 */
#pragma once

#include <optional>
#include <string>

#include "engine/base/DateTime.h"

namespace dezaz::realtime {

struct ClanData {
    std::string tag;
    int id = 0;
    std::string role;
};

// Who sits in a seat.
struct PlayerData {
    std::string playerName;
    // The seat; serverId is the player's id on the backend.
    int userId = 0;
    std::string uuid;
    std::string avatarId;
    int serverId = 0;
    std::optional<ClanData> clanData;
    std::optional<std::string> profileTheme;
};

// Declared ahead because the two types return each other; the body of ConvertToUserModel has to
// wait until User is complete.
struct User;

struct UserSmallData {
    std::string uuid;
    std::string username;
    int level = 0;

    User ConvertToUserModel() const;
};

struct User {
    std::string uuid;
    std::string shortUuid;
    std::string username;
    int level = 1;
    DateTime endVipTime;

    bool IsVip() const;
    const std::string& ShortUuid() const { return shortUuid.empty() ? uuid : shortUuid; }
    // Going through ConvertToUserModel and back to a User loses shortUuid and endVipTime.
    UserSmallData GetUserSmallData() const { return {uuid, username, level}; }
};

}  // namespace dezaz::realtime
