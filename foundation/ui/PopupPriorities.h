#pragma once

// The order of the queued popups: the highest opens first.
namespace dezaz::foundation::popup_priorities {

constexpr int serverMessage = 300;
constexpr int name = 190;
constexpr int mailAndBan = 180;
constexpr int rating = 160;
constexpr int dailyReward = 150;
constexpr int expiredLoan = 140;
constexpr int receivedGifts = 140;
constexpr int rewardPackages = 130;
constexpr int starterPack = 120;
constexpr int specialOffer = 110;
constexpr int seasonIntroduction = 100;

}  // namespace dezaz::foundation::popup_priorities
