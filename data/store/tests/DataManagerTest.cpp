/*
 * Tests the data store through its fields, with the device preferences as the outside view of what
 * was written. Most tests set fields, restart the engine with its store and compare what the new
 * fields hold, which separates stored entries from values that were only in memory. Others plant
 * broken entries before the restart, or read a category again without one. The stored keys and
 * texts are spelled out, because entries already on a device are found and read only while these
 * stay the same.
 */
#include <set>

#include "data/store/PlayerPrefsKeyManager.h"
#include "data/store/RecordFields.h"
#include "data/store/testing/StoreTest.h"
#include "engine/base/Files.h"
#include "engine/base/Strings.h"
#include "engine/device/Device.h"
#include "foundation/locator/ServiceLocator.h"

using namespace dezaz;
using namespace dezaz::data;

namespace {

using Texts = std::vector<std::string>;

class DataManagerTest : public StoreTest {
protected:
    // Looked up on each call, because RestartWithStore installs the store again.
    static DataManager& Store() { return foundation::ServiceLocator::Find<DataManager>(); }
    static std::string Key(std::string_view category, std::string_view name) {
        return Format("{}_Features.Core.DataManagement.{}", category, name);
    }
};

TEST_F(DataManagerTest, EveryFieldHasAKeyOfItsOwn) {
    std::vector<size_t> counts;
    std::set<std::string> keys;
    for (const auto category : EnumValues<DataFieldCategory>()) {
        const auto fields = Store().GetFieldsOfCategory(category);
        counts.push_back(fields.size());
        for (const DataField* field : fields) keys.insert(field->GetPersistentDataDictionaryKey());
    }
    // The counts follow the order of the enum and add up to 288, so the same number of distinct
    // keys below proves that no two fields share one. A new field changes its category's count and
    // this sum.
    EXPECT_EQ(Join(counts, " "), "41 24 38 91 3 27 22 4 9 27 1 1");
    EXPECT_EQ(keys.size(), 288u);
}

TEST_F(DataManagerTest, EachKindKeepsItsStoredFormAcrossARestart) {
    const DateTime expiry = *DateTime::Parse("2030-01-02T03:04:05Z");
    const data::Sticker sticker{.Id = 4, .Slug = "cat", .Expiry = {"2030-01-02", true}};
    Store().SetValueForFieldOfType<ProfileName>("سارا");
    Store().SetValueForFieldOfType<PlayerWinsAsCity>(7);
    Store().SetValueForFieldOfType<AFKTimeoutDuration>(2.5f);
    // Too large for 32 bits, so it shows that the field is stored as text.
    Store().SetValueForFieldOfType<NextAvailableAd>(5'000'000'000);
    // Any number but 0 becomes true, which is why the stored entry below is 1 and not 2.
    Store().SetValueForFieldOfType<IsUserGuest>(2);
    Field<Friends>().SetValue({3, 1});
    // This field is not persistent: AddValue changes only the memory, and the list is empty after
    // the restart.
    Field<SocialMedia>().AddValue({"web", "https://example.org", "1"});
    Field<HasSeenStarterPackPackageReminderPopupDictionaryDto>().AppendKeyValue(12, true);
    Field<AvatarWithExpirationInventory>().SetValue(std::vector<LoanAvatarInventory>{{"9", expiry}});
    Field<LoanInventoryItems<data::Sticker>>().SetValue(std::vector{sticker});
    Field<LoanInventoryItems<data::Coupon>>().SetValue(std::nullopt);
    RestartWithStore();

    const KeyValueStore& stored = Device::Preferences();
    // The key is written out in full here, so that a mistake in the Key helper cannot hide in
    // every check.
    EXPECT_EQ(stored.GetInt("Profile_Features.Core.DataManagement.PlayerWinsAsCity"), 7);
    EXPECT_EQ(stored.GetInt(Key("MetaData", "IsUserGuest")), 1);
    EXPECT_EQ(stored.GetString(Key("Profile", "NextAvailableAd")), "5000000000");
    EXPECT_EQ(stored.GetString(Key("Social", "Friends")), "[3,1]");
    // JSON object keys are text, so the number 12 is stored as "12".
    EXPECT_EQ(stored.GetString(Key("Flags", "HasSeenStarterPackPackageReminderPopupDictionaryDto")), R"({"12":true})");
    EXPECT_EQ(stored.GetString(Key("Profile", "AvatarWithExpirationInventory")),
              R"([{"avatarId":"9","expiresAt":"2030-01-02T03:04:05+00:00"}])");
    // The key of a generic field contains its item type, which keeps the loans of stickers,
    // coupons and other kinds apart.
    EXPECT_EQ(stored.GetString(Key("Feature", "LoanInventoryItems`1[Features.Inventory.App.Domain.Model.Coupon]")),
              "null");

    EXPECT_EQ(Field<ProfileName>().value, "سارا");
    EXPECT_EQ(Field<AFKTimeoutDuration>().value, 2.5f);
    EXPECT_EQ(Field<NextAvailableAd>().value, 5'000'000'000);
    EXPECT_TRUE(Field<IsUserGuest>().value);
    EXPECT_EQ(Field<AvatarWithExpirationInventory>().value.value().at(0).GetExpiresAt(), expiry);
    EXPECT_EQ(Field<LoanInventoryItems<data::Sticker>>().value, std::vector{sticker});
    EXPECT_TRUE(Field<SocialMedia>().value.empty());
}

TEST_F(DataManagerTest, SomeFieldsBeginEveryStartAfresh) {
    // Xp is written now but not read at the start: it begins at 0, and only the explicit read at
    // the end brings back 50.
    Field<Xp>().SetValue(50);
    Field<DesiredMatchTypeName>().SetValue("simple_god");
    Field<GiftedPlayerProfileName>().SetValue("friend");
    Field<MatchCounterInSession>().SetValue(3);
    RestartWithStore();

    EXPECT_EQ(Field<Xp>().value, 0);
    EXPECT_EQ(Field<DesiredMatchTypeName>().value, "simple");
    EXPECT_EQ(Field<GiftedPlayerProfileName>().value, "");
    EXPECT_EQ(Field<MatchCounterInSession>().value, -1);
    // Never set in this test, so -1 is simply its initial value.
    EXPECT_EQ(Field<NextCodeResendTime>().value, -1);
    Field<Xp>().ReadPersistentData();
    EXPECT_EQ(Field<Xp>().value, 50);
}

TEST_F(DataManagerTest, ARefusedValueChangesNothing) {
    Field<CupCount>().SetValue("12");
    EXPECT_THROW(Field<CupCount>().SetValue(""), Error);
    EXPECT_THROW(Field<CupCount>().SetValue("True"), Error);
    // Exceeds the range of int, so it is refused rather than cut down; the field must still hold
    // 12 from the text above.
    EXPECT_THROW(Field<CupCount>().SetValue(5'000'000'000), Error);
    EXPECT_EQ(Field<CupCount>().value, 12);

    auto& seen = Field<HasSeenStarterPackPackageReminderPopupDictionaryDto>();
    seen.AppendKeyValue(1, true);
    EXPECT_THROW(seen.AppendKeyValue(1, false), Error);
    EXPECT_TRUE(seen.value->at(1));
}

TEST_F(DataManagerTest, ListsMergeAndSomeChangesAlwaysWrite) {
    auto& list = Field<AdServicesConfig>();
    list.SetValue({"b", "c"});
    // Only "a" and "d" are new, so the list becomes {b, c, a, d}.
    list.SetValue({"a", "b", "d"});
    // The field is not persistent, so neither SetValue has written anything; the move below is the
    // first change to do so.
    EXPECT_FALSE(Device::Preferences().HasKey(list.GetPersistentDataDictionaryKey()));
    list.MoveItemOfIndexToFront(2);
    // The list has four items, so 4 is the first index out of range. The failed call must leave
    // the order as it was.
    EXPECT_THROW(list.MoveItemOfIndexToFront(4), Error);
    EXPECT_EQ(list.value, (Texts{"a", "b", "c", "d"}));

    list.RemoveValue("b");
    // RemoveValue has just written {a, c, d}, but AddValue does not write for this field, so the
    // read below discards "unwritten".
    list.AddValue("unwritten");
    Store().ReadFieldsDataOfCategory(DataFieldCategory::Feature);
    EXPECT_EQ(list.value, (Texts{"a", "c", "d"}));
}

TEST_F(DataManagerTest, AnUnreadableEntryGivesItsDefaultAndALogLine) {
    // The 1 is readable, but a single bad item makes the whole list fall back to empty.
    Device::Preferences().SetString(Key("Social", "Friends"), R"([1,"x"])");
    Device::Preferences().SetString(Key("Profile", "AvatarWithExpirationInventory"), "{broken");
    Device::Preferences().SetString(Key("Profile", "NextAvailableAd"), "soon");
    // A text under the key of an int field, which must read as -1 like a missing entry but also
    // leave a log line.
    Device::Preferences().SetString(Key("Profile", "CupCount"), "many");
    // A good entry among the bad ones shows that reading goes on after a failure.
    Field<Level>().SetValue(3);
    RestartWithStore();

    EXPECT_TRUE(Field<Friends>().value.empty());
    EXPECT_FALSE(Field<AvatarWithExpirationInventory>().value);
    EXPECT_EQ(Field<NextAvailableAd>().value, -1);
    EXPECT_EQ(Field<CupCount>().value, -1);
    EXPECT_EQ(Field<Level>().value, 3);
    for (const char* name : {"Friends", "AvatarWithExpirationInventory", "NextAvailableAd", "CupCount"}) {
        EXPECT_TRUE(WasLogged(name)) << name;
    }
}

TEST_F(DataManagerTest, WipesTakeStoredEntriesAndLeaveTheMemory) {
    Field<UserName>().SetValue("sara");
    Field<SessionNumber>().SetValue(4);
    Field<DefaultAvatars>().SetValue({"1"});
    Store().WipeAllPersistentData();
    // The wipe removed only the stored entry. The number turns to -1 once its category is read
    // again.
    EXPECT_EQ(Field<SessionNumber>().value, 4);
    Store().ReadFieldsDataOfCategory(DataFieldCategory::CoreAuth);
    EXPECT_EQ(Field<SessionNumber>().value, -1);
    EXPECT_EQ(Field<UserName>().value, "sara");

    RestartWithStore();
    EXPECT_EQ(Field<UserName>().value, "");
    // The wipe of all data spares this field, and only wiping its own category, Profile, removes
    // its entry.
    EXPECT_EQ(Field<DefaultAvatars>().value, Texts{"1"});
    Store().WipePersistentDataOfCategory(DataFieldCategory::Profile);
    RestartWithStore();
    EXPECT_TRUE(Field<DefaultAvatars>().value.empty());
}

TEST_F(DataManagerTest, NothingOfAForgottenAccountIsWrittenBack) {
    Field<AccessToken>().SetValue("token");
    Field<AvatarInventory>().SetValue({"old"});
    Field<LastVersionBeforeUpdate>().SetValue(9);
    Store().ForgetAllData();
    // Unlike the wipes, forgetting also clears the memory at once. Otherwise adding "new" below
    // would write the list out again with "old" in it.
    EXPECT_EQ(Field<AccessToken>().value, "");
    Field<AvatarInventory>().AddValue("new");

    RestartWithStore();
    EXPECT_EQ(Field<AccessToken>().value, "");
    EXPECT_EQ(Field<AvatarInventory>().value, Texts{"new"});
    // The previous version belongs to the installation and not to the account, so it survives.
    EXPECT_EQ(Field<LastVersionBeforeUpdate>().value, 9);
}

// The fold over the comma operator sets the listed fields one after another, from left to right.
template <class... Secret>
void SetEachTo(std::string_view text) {
    (Field<Secret>().SetValue(text), ...);
}

TEST_F(DataManagerTest, SecretsAreInNoFileAndInNoLog) {
    SetEachTo<AccessToken, RefreshToken, JwtToken, PasswordToken, ClanChatSocketAdditionalToken, NakamaServerKey,
              VivoxSecretKey, ZarinPalSecretKey, FallbackMarketSecretKey>("hush-hush");
    Field<UserName>().SetValue("sara");
    RestartWithStore();
    Store().PrintAllFields();

    // Reading the secret back after a restart proves that it was stored; without this, the search
    // of the files would also pass if nothing had been written.
    EXPECT_EQ(Field<JwtToken>().value, "hush-hush");
    // Shows that the fields were really printed, so the absence of the secret from the log means
    // something.
    EXPECT_TRUE(WasLogged("UserName:\n\"sara\"\n\n"));
    EXPECT_FALSE(WasLogged("hush-hush"));
    for (const std::string& file : ListFiles(Device::DataFolder())) {
        EXPECT_FALSE(Contains(*ReadFile(Device::DataFolder() + "/" + file), "hush-hush")) << file;
    }
}

TEST_F(DataManagerTest, FixedKeysKeepTheirSpelling) {
    EXPECT_EQ(PlayerPrefsKeyManager::Get_OfflineGameLobbyCount(), -1);
    PlayerPrefsKeyManager::Set_LastOngoingMatchId("m1");
    // The key's spelling differs from the name of its constant. Correcting it would orphan the
    // match ids already stored on devices.
    EXPECT_EQ(Device::Preferences().GetString("LastUnifinishedMatchId"), "m1");
    PlayerPrefsKeyManager::Remove_LastOngoingMatchId();
    EXPECT_EQ(PlayerPrefsKeyManager::Get_LastOngoingMatchId(), "");
}

}  // namespace
