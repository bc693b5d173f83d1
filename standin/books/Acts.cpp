#include "standin/books/Acts.h"

#include "engine/base/Lists.h"

namespace dezaz::standin {
namespace {

constexpr Act knownActs[] = {
    {"play", "حضور تا پایان بازی", 10},    {"win", "پیروزی", 30},
    {"survive", "زنده ماندن تا آخر", 10},  {"vote_dezaz", "رأی درست", 5},
    {"night_hit", "اقدام موفق در شب", 10},
};

}  // namespace

std::span<const Act> AllActs() {
    return knownActs;
}

const Act* FindAct(std::string_view code) {
    const auto acts = AllActs();
    return FindIf(acts, [code](const Act& act) { return act.code == code; });
}

}  // namespace dezaz::standin
