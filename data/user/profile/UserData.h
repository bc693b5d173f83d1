/*
 * Plain records that hold a player's profile as the backend delivers it, with no logic of their
 * own. UserData is the root and nests the others, as optionals where a part may be missing and as
 * vectors where there may be none or several. Numbers and flags have initial values, so a record
 * that was filled only in part can still be read. The user model is built from a small share of
 * these fields.
 */
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/DateTime.h"
#include "engine/json/JsonNode.h"

namespace dezaz::data {

struct UserCredentialsData {
    std::string Access;
    std::string Refresh;
    std::string Token;
};

struct ImageInfo {
    std::string Id;
};

// Serves the wallet's currencies and is also the entry type of every list in UserAssetData, so an
// entry does not tell by itself which kind it is; the list that holds it does.
struct UserCurrencyData {
    int Id = 0;
    std::string Name;
    std::optional<ImageInfo> Image;
};

struct UserWalletData {
    // The member bears the name of its type, so the type is written with data:: in front.
    // Unqualified, the name would change its meaning inside the struct, which compilers may
    // reject. UserData does the same.
    std::optional<data::UserCurrencyData> UserCurrencyData;
    int Amount = 0;
};

struct UserAssetData {
    std::vector<UserCurrencyData> Avatar;
    std::vector<UserCurrencyData> Sticker;
    std::vector<UserCurrencyData> Frame;
    std::vector<UserCurrencyData> Background;
    std::vector<UserCurrencyData> Nameplate;
    std::vector<UserCurrencyData> Token;
};

struct UserAvatarData {
    std::string Id;
};

struct UserLevelData {
    int Id = 0;
    std::string Uuid;
    bool IsActive = false;
    DateTime UpdatedTime;
    DateTime CreatedTime;
    std::string Name;
    int StartCup = 0;
};

// Index and StartMaturity are optional so that a missing value can be told from 0. The model's
// level needs both of them, but not NextLevelStartMaturity.
struct UserMaturityData {
    int Id = 0;
    std::optional<int> Index;
    std::optional<int> StartMaturity;
    std::optional<int> NextLevelStartMaturity;
};

// A server-side grouping of players, with its coefficients for fees and rewards.
struct UserCohortData {
    int Id = 0;
    std::string Uuid;
    bool IsActive = false;
    DateTime UpdatedTime;
    DateTime CreatedTime;
    std::string Name;
    int Chance = 0;
    float ChangeProfileNameFeeCoefficient = 0;
    float MatchEntryFeeCoefficient = 0;
    std::string VideoReleasePeriod;
    int AdsCount = 0;
    float PackageIntervalTime = 0;
    float TrialModeDurationCoefficient = 0;
    int ReferralRewardThreshold = 0;
    float InitialWalletRewardCoefficient = 0;
    float LuckyWheelRewardCoefficient = 0;
    float LeaderboardRewardCoefficient = 0;
    float MatchRewardCoefficient = 0;
    float AdsRewardCoefficient = 0;
    float AchievementRewardCoefficient = 0;
    float GiftCodeRewardCoefficient = 0;
    float MediaLinkRewardCoefficient = 0;
    float AvatarRewardCoefficient = 0;
    float StickerRewardCoefficient = 0;
    float ReferredRewardCoefficient = 0;
    float ReferralRewardCoefficient = 0;
    float SocialRewardCoefficient = 0;
    float PurchaseCoefficient = 0;
    std::vector<int> JsonConfig;
};

// A player's full profile, as the backend answers every read and change of it.
struct UserData {
    int Id = 0;
    std::string Username;
    std::string Email;
    std::optional<data::UserCredentialsData> UserCredentialsData;
    std::vector<UserWalletData> Wallet;
    std::optional<data::UserAssetData> UserAssetData;
    std::int64_t NextAdsVideoTime = 0;
    // An integer here, whereas the level and cohort records keep the fields of this name as
    // DateTime, so the two cannot be compared without a conversion.
    std::int64_t UpdatedTime = 0;
    std::int64_t CreatedTime = 0;
    std::string FirstName;
    std::string LastName;
    std::string DateJoined;
    std::string Uuid;
    std::string VelkorId;
    std::string MobileNumber;
    std::optional<data::UserAvatarData> UserAvatarData;
    int Gender = 0;
    int AgeRange = 0;
    bool IsVerified = false;
    bool IsBlocked = false;
    std::string BlockReason;
    std::string UnBlockTime;
    int DcBlockLevel = 0;
    std::string DcBlockTime;
    std::string ProfileName;
    // Stays raw JSON in the record. ProfileThemeReader takes the theme's name out of it when the
    // model is built.
    JsonNode ProfileTheme;
    // The one flag in these records that starts as true, so it has to be cleared explicitly.
    bool VisibleNameTheme = true;
    int ClientVersion = 0;
    std::string Mode;
    int AdsCount = 0;
    std::string ActiveDevice;
    bool LiveLogging = false;
    bool IsSearchable = false;
    bool ReceiveGroupInvites = false;
    int Score = 0;
    int Xp = 0;
    // Becomes the current XP in the model, next to the level from UserMaturityData. Without a
    // usable level it is not passed on.
    int MaturityAmount = 0;
    int Cup = 0;
    int LiberalWins = 0;
    int LiberalLoses = 0;
    int FascismWins = 0;
    int FascismLoses = 0;
    int IndependentWins = 0;
    int IndependentLoses = 0;
    std::vector<int> InvitedPlayers;
    int SessionNumber = 0;
    std::string CurrentVersion;
    int CurrentBundle = 0;
    bool BoughtStarterPack = false;
    // An image id, like Nameplate below. Empty means that no asset of this kind is worn.
    std::string Frame;
    std::string Background;
    std::string Nameplate;
    std::optional<data::UserCohortData> UserCohortData;
    std::optional<data::UserLevelData> UserLevelData;
    std::optional<data::UserMaturityData> UserMaturityData;
};

}  // namespace dezaz::data
