/*
 * Spins a strip of player cards and brings it to rest on the player the server chose. The strip is
 * filled with whole rounds of the participants, then a routine waits, scrolls steadily, slows to a
 * stop, marks the victim and closes the popup. Every movement goes through ScrollTo, which records
 * the offset, so the stop can begin exactly where the steady scroll ended.
 */
#include "match/phases/votes/LotteryOfDeathView.h"

#include <cmath>

#include "engine/async/Waits.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/reflect/Reflect.h"
#include "engine/tween/Tweens.h"

namespace dezaz::match {
namespace {

// More than the window shows, so that an item wraps around out of sight.
constexpr int fewestStripItems = 6;
// Less than half an item, so the victim stays the nearest card to the middle even at the furthest
// point. With a width of 260 it is 117.
constexpr float overshootOfWidth = 0.45f;
// The share of the stopping time spent slowing down; the rest is for sliding back. Of 5 seconds, 4
// go to the first and 1 to the second.
constexpr float slowingShare = 0.8f;

}  // namespace

REFLECT(LotteryOfDeathView, Base(PopupView), strip, victimMark, itemWidth, itemScale, delayStartRoulette,
        stopSettleDuration)

void LotteryOfDeathView::DoRoulette(const LotteryOfDeath& lottery) {
    // With nobody to add, the loop below could not fill the strip, and StopOn would divide by a
    // round of zero length.
    if (lottery.participants.empty()) return ClosePopup();
    participantCount_ = static_cast<int>(lottery.participants.size());
    itemWidth = std::max(itemWidth, 1.f);
    // Adds complete rounds only, so that a player's copies lie exactly one round apart, as StopOn
    // expects. Starting from an empty strip, four participants give eight items and one gives six.
    while (strip->ChildCount() < fewestStripItems) {
        for (int playerId : lottery.participants) {
            SceneObject& item = SceneObject::Create(Format("candidate{}", playerId), strip.Get());
            item.GetTransform().SetScale(itemScale);
            // A card that fails to build is logged and leaves its item in place, so the spacing
            // and the spin are not affected.
            RunLoggingFailure([&] { lottery.makeCard(playerId, item); });
        }
    }
    ScrollTo(0);
    StartRoutine(Spin(lottery));
}

// Takes the lottery by value, since the routine goes on after DoRoulette and its reference are
// gone.
Routine LotteryOfDeathView::Spin(LotteryOfDeath lottery) {
    int victimIndex = IndexOf(lottery.participants, lottery.victim);
    if (victimIndex < 0) {
        Log::Error("[Popup_LotteryOfDeathView] couldn't find target in repository - using default view as fallback.");
        victimIndex = 0;
    }
    co_await RealSeconds(delayStartRoulette);

    // What is left for steady scrolling once the fixed parts are taken off. For 20 seconds with a
    // closing delay of 3 and the default fields it is 20 - 2 - 5 - 3 = 10. If nothing is left, the
    // strip goes straight to the stop.
    const float seconds = lottery.decisionDuration - delayStartRoulette - stopSettleDuration - lottery.closePopupDelay;
    if (seconds > 0) {
        const auto scroll = [this](float offset) { ScrollTo(offset); };
        co_await Tweens::FromTo(this, 0.f, seconds * lottery.scrollSpeed, seconds, scroll).SetEase(Ease::Linear);
    }
    co_await StopOn(victimIndex, lottery.scrollSpeed);
    victimMark->SetActive(true);
    co_await RealSeconds(lottery.closePopupDelay);
    ClosePopup();
}

Tween LotteryOfDeathView::StopOn(int victimIndex, float speed) {
    const float slowing = stopSettleDuration * slowingShare;
    // A cubic ease-out begins at three times its mean speed: over this distance the strip slows without a jerk.
    const float natural = offset_ + speed * slowing / 3;
    const float round = itemWidth * static_cast<float>(participantCount_);
    const float victimAt = itemWidth * static_cast<float>(victimIndex);
    // Picks the first offset at or past the natural one that puts a copy of the victim at position
    // 0. With a width of 260, four participants and victim index 1, a round is 1040 and the victim
    // lies at 260. A natural offset of 14019 gives ceil(14279 / 1040) = 14, so the strip rests at
    // 14 * 1040 - 260 = 14300.
    const float rest = std::ceil((natural + victimAt) / round) * round - victimAt;
    const float overshoot = rest + overshootOfWidth * itemWidth;
    const auto scroll = [this](float offset) { ScrollTo(offset); };
    return Sequence(this)
        .Append(Tweens::FromTo(this, offset_, overshoot, slowing, scroll).SetEase(Ease::OutCubic))
        .Append(Tweens::FromTo(this, overshoot, rest, stopSettleDuration - slowing, scroll).SetEase(Ease::InOutBack));
}

void LotteryOfDeathView::ScrollTo(float offset) {
    offset_ = offset;
    const float length = itemWidth * static_cast<float>(strip->ChildCount());
    for (SceneObject* item : strip->Children()) {
        // The remainder lies between minus and plus half the strip's length, which centres the
        // strip on 0. For a length of 2080 an offset of 1100 becomes -980.
        item->GetTransform().SetAnchoredPosition({std::remainder(offset, length), 0});
        offset += itemWidth;
    }
}

}  // namespace dezaz::match
