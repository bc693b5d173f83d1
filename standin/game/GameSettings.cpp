/*
 * Reads the one-line text that says how matches are made. Parse cuts it into words at the spaces
 * and each word at "=", then hands both sides to ReadSetting, which fills one field or refuses.
 * The first refused word ends the reading with a Failure that quotes it, so settings never come
 * back half read.
 */
#include "standin/game/GameSettings.h"

#include "engine/base/Strings.h"
#include "standin/game/rules/MatchSetup.h"

namespace dezaz::standin::game {
namespace {

bool ReadCards(GameSettings& settings, const std::string& names) {
    for (const std::string& name : Split(names, ",")) {
        // Case does not matter, and "faceoff" is looked up as "faceoffType".
        const auto card = ParseEnum<LastMoveCardType>(name + "Type", LetterCase::Ignore);
        if (!card) return false;
        settings.cards.push_back(*card);
    }
    return true;
}

bool ReadSetting(GameSettings& settings, const std::string& name, const std::string& value) {
    // Text that is no number becomes -1, which fails each numeric test below.
    const double number = ParseDouble(value).value_or(-1);
    const std::optional<RoleType> role = ParseEnum<RoleType>(value + "RoleType", LetterCase::Ignore);
    if (name == "seed" && number >= 0) {
        settings.seed = static_cast<std::uint64_t>(number);
    } else if (name == "seats" && number >= smallestTable && number <= largestTable) {
        settings.seats = static_cast<int>(number);
    } else if (name == "pace" && number > 0) {
        settings.pace = number;
    } else if (name == "lobby" && number >= 0) {
        settings.lobbySeconds = number;
    } else if (name == "role" && role && role != RoleType::GameMaster) {
        settings.role = *role;
    } else {
        return name == "cards" && ReadCards(settings, value);
    }
    return true;
}

}  // namespace

Result<GameSettings> GameSettings::Parse(std::string_view text) {
    GameSettings settings;
    for (const std::string& word : Split(text, " ")) {
        const std::vector<std::string> sides = Split(word, "=");
        // Two spaces in a row give an empty word, which is skipped.
        if (word.empty() || (sides.size() == 2 && ReadSetting(settings, sides[0], sides[1]))) continue;
        return Failure{Format("\"{}\" is no setting of a table; see standin/game/README.md", word)};
    }
    return settings;
}

}  // namespace dezaz::standin::game
