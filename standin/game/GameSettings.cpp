#include "standin/game/GameSettings.h"

#include "engine/base/Strings.h"
#include "standin/game/rules/MatchSetup.h"

namespace dezaz::standin::game {
namespace {

bool ReadSetting(GameSettings& settings, const std::string& name, const std::string& value) {
    const double number = ParseDouble(value).value_or(-1);
    if (name == "seed" && number >= 0) return settings.seed = static_cast<std::uint64_t>(number), true;
    if (name == "seats" && number >= smallestTable && number <= largestTable)
        return settings.seats = static_cast<int>(number), true;
    if (name == "pace" && number > 0) return settings.pace = number, true;
    if (name == "lobby" && number >= 0) return settings.lobbySeconds = number, true;
    if (name == "role") {
        settings.role = ParseEnum<RoleType>(value + "RoleType", LetterCase::Ignore).value_or(RoleType::None);
        return settings.role != RoleType::None && settings.role != RoleType::GameMaster;
    }
    if (name != "cards") return false;
    for (const std::string& word : Split(value, ",")) {
        const auto card = ParseEnum<LastMoveCardType>(word + "Type", LetterCase::Ignore);
        if (!card) return false;
        settings.cards.push_back(*card);
    }
    return true;
}

}  // namespace

Result<GameSettings> GameSettings::Parse(std::string_view text) {
    GameSettings settings;
    for (const std::string& word : Split(text, " ")) {
        const std::vector<std::string> sides = Split(word, "=");
        if (word.empty() || (sides.size() == 2 && ReadSetting(settings, sides[0], sides[1]))) continue;
        return Failure{Format("\"{}\" is no setting of a table; see standin/game/README.md", word)};
    }
    return settings;
}

}  // namespace dezaz::standin::game
