#include "app/testing/Phone.h"

#include <filesystem>

#include "app/testing/ChildProcess.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/KeyValueStore.h"
#include "engine/loop/Engine.h"
#include "standin/backend/Backend.h"

namespace dezaz {

Phone::Phone(std::vector<std::string> options) : options(std::move(options)) {
    // Made before the first run because Killer watches this folder too, and a watch cannot be set
    // on a folder that does not exist.
    std::filesystem::create_directory(folder_.Path() + "/StandIn");
}

// The copy gets a folder of its own with the same files, so runs on it leave the original as it
// was. `wasKilled` and `screen` start afresh.
Phone::Phone(const Phone& original) : options(original.options) {
    for (const std::string& file : ListFiles(original.folder_.Path())) {
        const std::string bytes = ReadFile(original.folder_.Path() + "/" + file).value();
        EXPECT_TRUE(WriteFileAtomically(folder_.Path() + "/" + file, bytes));
    }
}

Killer::Moment Phone::PlayUntilKilled(const std::string& steps, Killer::Moment end) {
    // Made before the client, so that its first writes are counted.
    Killer killer(folder_.Path());
    ChildProcess client("dezaz_client", ArgumentsFor(steps));
    killer.KillAt(end, client);
    wasKilled = killer.hasKilled;
    // Read before Wait, since a client with much to print could block on a full socket and never
    // end.
    const std::string output = client.ReadToEnd();
    EXPECT_TRUE(wasKilled || client.Wait() == 0) << output;
    return killer.now;
}

testing::AssertionResult Phone::StartsIntoItsAccount() {
    const std::vector<std::string> before = Accounts();
    ChildProcess client("dezaz_client", ArgumentsFor("until homeTab; wait 1; dump"));
    screen = client.ReadToEnd();
    if (client.Wait() != 0 || !Contains(screen, "Scene Meta\n") || Contains(screen, "Popup_Message")) {
        return testing::AssertionFailure() << "The main menu did not come:\n" << screen;
    }
    const std::vector<std::string> after = Accounts();
    const std::string signedIn =
        KeyValueStore(folder_.Path() + "/preferences").GetString("CoreAuth_Features.Core.DataManagement.UUID");
    // There must be exactly one account, the one the client is signed in to. It may be new if
    // there was none before; otherwise it must be the same.
    if (after == std::vector{signedIn} && (before.empty() || before == after)) return testing::AssertionSuccess();
    return testing::AssertionFailure() << Format("The accounts were [{}] and are [{}]; the client has {}",
                                                 Join(before, " "), Join(after, " "), signedIn);
}

bool Phone::HasPlayerNamed(std::string_view name) const {
    return Contains(StoredPlayers(), name);
}

void Phone::WithWorld(const Callback<standin::World&>& use) const {
    const Engine engine;
    standin::Backend backend({.folder = folder_.Path() + "/StandIn"});
    use(*backend.Lock());
}

std::vector<std::string> Phone::ArgumentsFor(const std::string& steps) const {
    std::vector<std::string> arguments = options;
    arguments.insert(arguments.end(), {"--data", folder_.Path(), "--do", steps});
    return arguments;
}

std::string Phone::StoredPlayers() const {
    // Before the first save there is no file, which counts as no players.
    return ReadFile(folder_.Path() + "/StandIn/players.json").value_or("{}");
}

std::vector<std::string> Phone::Accounts() const {
    std::vector<std::string> uuids;
    const JsonNode players = *JsonNode::Parse(StoredPlayers());
    for (const auto& [id, player] : players.Members()) uuids.push_back(player["uuid"].AsString());
    return uuids;
}

}  // namespace dezaz
