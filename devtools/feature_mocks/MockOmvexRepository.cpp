/*
 * Plays the ecosystem's backend out of memory. The constructor turns a small table into the games
 * and the waiting rewards, and each request waits a moment before it answers from these lists.
 * Linking changes a game and claiming removes rewards, so the next reading shows the result. The
 * instance must outlive a running request, because the members are used after the wait.
 */
#include "devtools/feature_mocks/MockOmvexRepository.h"

#include "devtools/ingame/SampleRosters.h"
#include "engine/async/Tasks.h"
#include "engine/base/Strings.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::devtools {
namespace {

namespace ecosystem = meta::ecosystem;
using ecosystem::RewardTrigger;
using Amounts = std::vector<std::pair<std::string, int>>;

// One row of the table. An empty linkedId means that no account is linked yet.
struct MockGame {
    int id, priority;
    std::string prefix, name, icon, linkedId;
    Amounts win;
    float purchasePercentage;
};

// The trigger picks the first word of the package's name. The currency's name serves as two of the
// item's values and also finds its icon; dice get an empty picture address.
ecosystem::RewardPackage PackageOf(int id, RewardTrigger trigger, const std::string& gameName, const Amounts& amounts) {
    ecosystem::RewardPackage package{id, (trigger == RewardTrigger::GameWin ? "برد " : "خرید ") + gameName};
    for (const auto& [currency, amount] : amounts) {
        const std::string picture = currency == "dice" ? "" : SamplePictureAddress("icons/" + currency);
        package.Items.push_back({currency, currency, amount, picture});
    }
    return package;
}

// The package ids come from the game's id: game 2 has 20 for a win and 21 for a purchase. They
// stay distinct as long as the games' ids do.
ecosystem::Game GameOf(const MockGame& game) {
    using enum RewardTrigger;
    std::string tooltip = game.linkedId.empty() ? "آیدی خودت در این بازی را وارد کن." : "حسابت وصل شده است.";
    if (game.prefix == "DVK") tooltip += " جایزه‌اش سکه و الماس است.";
    return {.Id = game.id,
            .Prefix = game.prefix,
            .DisplayName = game.name,
            .PackageName = "com.velkor." + ToLower(game.prefix),
            .IconUrl = SamplePictureAddress(game.icon),
            .IsLinked = !game.linkedId.empty(),
            .LinkedAppId = game.linkedId,
            .PurchaseRewardPercentage = game.purchasePercentage,
            .Rewards = {{GameWin, PackageOf(game.id * 10, GameWin, game.name, game.win)},
                        {Purchase, PackageOf(game.id * 10 + 1, Purchase, game.name, {{"coin", 0}})}},
            .Priority = game.priority,
            .Tooltip = tooltip};
}

// Three capitals, a hyphen or an underscore, and digits.
bool IsValidGameAppId(const std::string& id) {
    // Only the check works on the converted digits. LinkAccount() keeps the id as it was typed,
    // apart from the trimming.
    const std::string ascii = ToAsciiDigits(id);
    // A result of 3 means exactly three capitals with something after them, which also makes
    // ascii[3] valid to read. DVK-1024 passes, while DVKX-1 gives 4 and fails. The size test is
    // needed because DVK- has no tail in which a wrong character could be found.
    return ascii.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ") == 3 && (ascii[3] == '-' || ascii[3] == '_') &&
           ascii.size() > 4 && ascii.find_first_not_of("0123456789", 4) == ascii.npos;
}

}  // namespace

REFLECT(MockOmvexRepository)

MockOmvexRepository::MockOmvexRepository() {
    const MockGame samples[] = {
        {2, 3, "DVK", "دراوک", "logo/emblem", "", {{"coin", 50}, {"gem", 2}}, 1},
        {3, 1, "MSK", "موشک‌باز", "icons/rocket", "", {{"coin", 100}}, 2},
        {4, 4, "GLE", "نبرد قلعه‌ها", "icons/swords", "GLE-4821", {{"coin", 120}, {"gem", 5}}, 5},
        {5, 2, "TAS", "تاس و تخته", "icons/dice", "", {{"gem", 10}, {"dice", 3}}, 10},
        {6, 5, "FAL", "گوی جادو", "icons/crystal-ball", "FAL-7305", {{"coin", 200}, {"gem", 15}}, 8},
    };
    for (const MockGame& game : samples) games_.push_back(GameOf(game));

    // The ids count up from the list's size before the new reward is added. The first, for MSK,
    // gets reward id 101, package id 12 and the made-up account MSK-1024; the third, for GLE, gets
    // 103, 14 and its linked GLE-4821.
    const auto addPending = [this](const MockGame& source, RewardTrigger trigger, const Amounts& amounts) {
        const int index = static_cast<int>(pending_.size());
        pending_.push_back({101 + index, source.prefix, source.name,
                            source.linkedId.empty() ? source.prefix + "-1024" : source.linkedId, trigger,
                            PackageOf(12 + index, trigger, source.name, amounts)});
    };
    // The rewards name their games by position in samples, so reordering that table gives them to
    // other games.
    addPending(samples[1], RewardTrigger::GameWin, {{"coin", 50}, {"gem", 5}});
    addPending(samples[3], RewardTrigger::GameWin, {{"gem", 10}, {"dice", 3}});
    addPending(samples[2], RewardTrigger::Purchase, {{"coin", 250}, {"gem", 10}});
    addPending(samples[4], RewardTrigger::GameWin, {{"coin", 200}});
}

Task<Result<ecosystem::Ecosystem>> MockOmvexRepository::GetEcosystem() {
    co_await Delay(150);
    co_return ecosystem::Ecosystem{"DVK-204816", games_};
}

// The id is taken by value because the coroutine reads it after the wait, when a caller's string
// could be gone.
Task<Result<ecosystem::LinkResult>> MockOmvexRepository::LinkAccount(int targetGameId, std::string targetAppId) {
    co_await Delay(300);
    const std::string id = Trim(targetAppId);
    if (!IsValidGameAppId(id)) co_return Failure{idNotFound};
    const auto game = std::ranges::find(games_, targetGameId, &ecosystem::Game::Id);
    // A well-formed id for an unknown game still succeeds, with its first three letters as the
    // prefix, but nothing is stored.
    if (game == games_.end()) co_return ecosystem::LinkResult{id, id.substr(0, 3), true};
    game->LinkedAppId = id;
    // The exchange marks the game as linked and yields the former state, so the last value is true
    // for a first link and false for a game linked before, such as GLE.
    co_return ecosystem::LinkResult{id, game->Prefix, !std::exchange(game->IsLinked, true)};
}

Task<Result<std::vector<ecosystem::PendingReward>>> MockOmvexRepository::GetPendingRewards() {
    co_await Delay(100);
    co_return pending_;
}

// Without a prefix every waiting reward is taken. If none fits, the answer is an empty list and
// not a failure.
Task<Result<MockOmvexRepository::ClaimedRewards>> MockOmvexRepository::Claim(std::optional<std::string> onlyFrom) {
    co_await Delay(200);
    ClaimedRewards claimed;
    // The predicate runs once for each reward, so it can record the reward in the same pass that
    // removes it. A second claim therefore finds nothing left.
    std::erase_if(pending_, [&](const ecosystem::PendingReward& reward) {
        if (onlyFrom && reward.SourceGamePrefix != *onlyFrom) return false;
        claimed.push_back({reward.Id, reward.SourceGamePrefix, reward.Trigger, reward.Package});
        return true;
    });
    co_return claimed;
}

}  // namespace dezaz::devtools
