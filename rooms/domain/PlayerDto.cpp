/*
 * Ties the player structs to the snake_case keys of the server's JSON, nested structs included,
 * and reads the name of a profile's theme on demand.
 */
#include "rooms/domain/PlayerDto.h"

#include "data/user/profile/ProfileThemeReader.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

// A key is the wire's spelling and may differ from the member: ProfileThemeToken is filled from
// "profile_theme".
REFLECT(AvatarDto, As(Current, "current"))
REFLECT(LevelDto, As(Id, "id"), As(Name, "name"), As(StartCup, "start_cup"))
REFLECT(MaturityLevelDto, As(Id, "id"), As(Index, "index"), As(StartMaturity, "start_maturity"),
        As(NextLevelStartMaturity, "next_level_start_maturity"))
REFLECT(ClanDto, As(Id, "id"), As(Name, "name"), As(Tag, "tag"))
REFLECT(PlayerDto, As(Id, "id"), As(Uuid, "uuid"), As(VelkorId, "velkor_id"), As(Avatar, "avatar"),
        As(ProfileName, "profile_name"), As(ProfileThemeToken, "profile_theme"), As(Xp, "xp"), As(Cup, "cup"),
        As(Level, "level"), As(CityWins, "city_wins"), As(CityLoses, "city_loses"), As(DezazWins, "dezaz_wins"),
        As(DezazLoses, "dezaz_loses"), As(MagicianWins, "magician_wins"), As(MagicianLoses, "magician_loses"),
        As(MaturityLevel, "maturity_level"), As(Maturity, "maturity"), As(Clan, "clan"))

std::string PlayerDto::ProfileTheme() const {
    // Read anew at each call, so the name follows the token and is never out of date.
    return data::ProfileThemeReader::ReadThemeName(ProfileThemeToken);
}

}  // namespace dezaz::rooms
