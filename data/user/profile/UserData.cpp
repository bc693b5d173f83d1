/*
 * Ties the members of the player records to the JSON keys of the server's replies, so that
 * FromJson can fill a whole UserData from one of them. The records nest: UserData refers to
 * credentials, assets, an avatar, a cohort, a level and a maturity level, which have tables of
 * their own here, and a wallet entry holds its currency in the same way. GetUserDataResponse reads
 * through these tables, so a changed key affects the answer to every request built on it, the
 * updates as well as the plain read.
 */
#include "data/user/profile/UserData.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::data {

// In each As the member comes first and its key second. The two can differ in more than spelling,
// so a key cannot be worked out from the member: the Id of UserAvatarData is read from "current",
// the same key that a cosmetic update sends for the avatar. In UserData, "maturity" fills
// MaturityAmount, while "maturity_level" holds the record with the index and the start values. The
// keys "avatar", "frame", "background" and "nameplate" occur both at the top level and inside
// "asset", and "token" both in "credentials" and in "asset", so the enclosing record decides which
// member is filled.
REFLECT(UserCredentialsData, As(Access, "access"), As(Refresh, "refresh"), As(Token, "token"))

REFLECT(ImageInfo, As(Id, "id"))

REFLECT(UserCurrencyData, As(Id, "id"), As(Name, "name"), As(Image, "image"))

REFLECT(UserWalletData, As(UserCurrencyData, "currency"), As(Amount, "amount"))

REFLECT(UserAssetData, As(Avatar, "avatar"), As(Sticker, "sticker"), As(Frame, "frame"), As(Background, "background"),
        As(Nameplate, "nameplate"), As(Token, "token"))

REFLECT(UserAvatarData, As(Id, "current"))

REFLECT(UserLevelData, As(Id, "id"), As(Uuid, "uuid"), As(IsActive, "is_active"), As(UpdatedTime, "updated_time"),
        As(CreatedTime, "created_time"), As(Name, "name"), As(StartCup, "start_cup"))

REFLECT(UserMaturityData, As(Id, "id"), As(Index, "index"), As(StartMaturity, "start_maturity"),
        As(NextLevelStartMaturity, "next_level_start_maturity"))

REFLECT(UserCohortData, As(Id, "id"), As(Uuid, "uuid"), As(IsActive, "is_active"), As(UpdatedTime, "updated_time"),
        As(CreatedTime, "created_time"), As(Name, "name"), As(Chance, "chance"),
        As(ChangeProfileNameFeeCoefficient, "change_profile_name_fee_coefficient"),
        As(MatchEntryFeeCoefficient, "match_entry_fee_coefficient"), As(VideoReleasePeriod, "video_release_period"),
        As(AdsCount, "ads_count"), As(PackageIntervalTime, "package_interval_time"),
        As(TrialModeDurationCoefficient, "trial_mode_duration_coefficient"),
        As(ReferralRewardThreshold, "referral_reward_threshold"),
        As(InitialWalletRewardCoefficient, "initial_wallet_reward_coefficient"),
        As(LuckyWheelRewardCoefficient, "lucky_wheel_reward_coefficient"),
        As(LeaderboardRewardCoefficient, "leaderboard_reward_coefficient"),
        As(MatchRewardCoefficient, "match_reward_coefficient"), As(AdsRewardCoefficient, "ads_reward_coefficient"),
        As(AchievementRewardCoefficient, "achievement_reward_coefficient"),
        As(GiftCodeRewardCoefficient, "gift_code_reward_coefficient"),
        As(MediaLinkRewardCoefficient, "media_link_reward_coefficient"),
        As(AvatarRewardCoefficient, "avatar_reward_coefficient"),
        As(StickerRewardCoefficient, "sticker_reward_coefficient"),
        As(ReferredRewardCoefficient, "referred_reward_coefficient"),
        As(ReferralRewardCoefficient, "referral_reward_coefficient"),
        As(SocialRewardCoefficient, "social_reward_coefficient"), As(PurchaseCoefficient, "purchase_coefficient"),
        As(JsonConfig, "json_config"))

REFLECT(UserData, As(Id, "id"), As(Username, "username"), As(Email, "email"), As(UserCredentialsData, "credentials"),
        As(Wallet, "wallet"), As(UserAssetData, "asset"), As(NextAdsVideoTime, "next_ads_video_time"),
        As(UpdatedTime, "updated_time"), As(CreatedTime, "created_time"), As(FirstName, "first_name"),
        As(LastName, "last_name"), As(DateJoined, "date_joined"), As(Uuid, "uuid"), As(VelkorId, "velkor_id"),
        As(MobileNumber, "mobile_number"), As(UserAvatarData, "avatar"), As(Gender, "gender"),
        As(AgeRange, "age_range"), As(IsVerified, "is_verified"), As(IsBlocked, "is_blocked"),
        As(BlockReason, "block_reason"), As(UnBlockTime, "un_block_time"), As(DcBlockLevel, "dc_block_level"),
        As(DcBlockTime, "dc_block_time"), As(ProfileName, "profile_name"), As(ProfileTheme, "profile_theme"),
        As(VisibleNameTheme, "visible_name_theme"), As(ClientVersion, "client_version"), As(Mode, "mode"),
        As(AdsCount, "ads_count"), As(ActiveDevice, "active_device"), As(LiveLogging, "live_logging"),
        As(IsSearchable, "is_searchable"), As(ReceiveGroupInvites, "receive_group_invites"), As(Score, "score"),
        As(Xp, "xp"), As(MaturityAmount, "maturity"), As(Cup, "cup"), As(LiberalWins, "liberal_wins"),
        As(LiberalLoses, "liberal_loses"), As(FascismWins, "fascism_wins"), As(FascismLoses, "fascism_loses"),
        As(IndependentWins, "independent_wins"), As(IndependentLoses, "independent_loses"),
        As(InvitedPlayers, "invited_players"), As(SessionNumber, "session_number"),
        As(CurrentVersion, "current_version"), As(CurrentBundle, "current_bundle"),
        As(BoughtStarterPack, "bought_starter_pack"), As(Frame, "frame"), As(Background, "background"),
        As(Nameplate, "nameplate"), As(UserCohortData, "cohort"), As(UserLevelData, "level"),
        As(UserMaturityData, "maturity_level"))

}  // namespace dezaz::data
