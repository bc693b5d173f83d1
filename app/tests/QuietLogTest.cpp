// What a whole session writes to the log at its most verbose.
#include <fcntl.h>
#include <unistd.h>

#include <regex>

#include "app/testing/ClassicLockstep.h"
#include "app/testing/PlayerSteps.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "foundation/locator/ServiceLocator.h"
#include "server/account/standin/OneTimeCodes.h"
#include "standin/backend/StandIns.h"

namespace dezaz {
namespace {

// The search below skips the first digit, so the number is also found where it is written without
// its leading zero.
constexpr char number[] = "09121234567";
// Longer than the usual ones, which chance puts into every log.
constexpr char code[] = "730518264";

// One a line.
std::string StoredSecrets() {
    // Collects the device's id and every stored field that calls itself secret, so a newly added
    // secret is covered without a change here. The cast throws if such a field does not hold a
    // string.
    std::vector<std::string> secrets{data::Field<data::DeviceID>().value};
    const auto& store = foundation::ServiceLocator::Find<data::DataManager>();
    for (const auto category : EnumValues<data::DataFieldCategory>()) {
        for (data::DataField* field : store.GetFieldsOfCategory(category)) {
            if (!field->IsSecret()) continue;
            const std::string& value = dynamic_cast<data::StringDataField&>(*field).value;
            // An empty value has to be left out, because an empty text is found in every log.
            if (!value.empty()) secrets.push_back(value);
        }
    }
    return Join(secrets, "\n");
}

class QuietLogTest : public testing::Test {
protected:
    // Processes that start from now on write their logs there.
    int RecordLogs() {
        // The variable must be set and stderr replaced before the client starts, as it takes both
        // over from this process.
        setenv("DEZAZ_TRACE", "1", true);
        // Appending lets several processes share the file without overwriting each other. The
        // opened descriptor closes itself in started programs, while the copy on stderr stays open
        // there.
        return dup2(open(logPath.c_str(), O_CREAT | O_WRONLY | O_APPEND | O_CLOEXEC, 0600), STDERR_FILENO);
    }

    void LinkNumber() {
        player.Tap({"menuButton", "settings", "linkAccount", "syncMobileButton"});
        player.Fill("Popup_EnterMobile/inputField", number);
        player.Tap({"submit", "sms"});
        player.AwaitShown("Popup_EnterOtp/inputField");
        // Sends the chosen code from the backend once the input is shown, so the code typed next
        // is one that the test knows and can search for.
        standIns.Do(
            [](const std::string& recipient) {
                standin::OneTimeCodes(*RemoteStandIns::Services().GetBackend().Lock()).Send(recipient, code);
            },
            number);
        player.Fill("Popup_EnterOtp/inputField", code);
        player.Tap({"Popup_EnterOtp/submit", "collect", "Popup_UserCostumeSettings_Settings/closeButton"});
    }

    // The player is added to the lockstep after asking for a match, and the remaining seats are
    // filled before play begins.
    void PlayAClassicMatch() {
        ClassicLockstep table(standIns);
        player.Tap({"newMatchButtonGameObject", "yesButton", "withoutGodButton", "nakamaModeButton"});
        table.Add(player);
        table.FillTable();
        table.PlayToTheResult();
        player.Tap({"Popup_MatchResult/continueButton"});
    }

    const int withoutPopups = setenv("DEZAZ_POPUPS", "0", true);
    const TemporaryFolder folder;
    const std::string logPath = folder.Path() + "/log";
    RemoteStandIns standIns;
    // Stands after the log's path, which it opens, and before the client, whose output it has to
    // catch.
    const int recording = RecordLogs();
    RemoteClient player{standIns.Address(), "Omid"};
};

TEST_F(QuietLogTest, GivesAwayNeitherThePlayersSecretsNorTheMatchsAndNobodyForgesItsLines) {
    steps::AwaitMenu(player);
    LinkNumber();
    PlayAClassicMatch();
    // A second start puts loading the stored secrets into the log's reach as well.
    player.Restart();
    steps::AwaitMenu(player);
    player.Do([](const std::string&) {
        // The link carries a line break and a terminal escape. The log may name the inviter, but
        // neither character may reach it, or a link could write lines of its own.
        Device::Links().activated.Emit("dravok://game?invite_friend?id!someone\nforged \x1b[31m");
    });

    const std::string log = ReadFile(logPath).value();
    // These lines prove that the log was recorded and is verbose; an empty file would pass every
    // search below.
    for (const char* expected : {"[CommandManager] FinishGame", "HandleReferralDeepLink:someone"})
        EXPECT_TRUE(Contains(log, expected)) << expected;
    std::vector<std::string> secrets = Split(player.Ask(StoredSecrets), "\n");
    // Guards against a list that is nearly empty, with which the loop would check next to nothing.
    EXPECT_GT(secrets.size(), 5u);
    const std::string_view others[]{number + 1, code,  "\"player_acts\"", "\"roleType\"", "\"dayNumber\"",
                                    "\nforged", "\x1b"};
    secrets.insert(secrets.end(), std::begin(others), std::end(others));
    for (const std::string& secret : secrets) EXPECT_FALSE(Contains(log, secret)) << secret;
    std::smatch cipherText;
    // Sixty of these characters in a row are taken for encoded cipher text, which would give data
    // away without naming it.
    EXPECT_FALSE(std::regex_search(log, cipherText, std::regex("[A-Za-z0-9+=]{60}"))) << cipherText.str();
}

}  // namespace
}  // namespace dezaz
