/*
 * Checks the authored match assets for completeness and the containers for their lookup rules:
 * which entry wins, what a missing key gives and when a default steps in. Most tests read the real
 * lists through an AssetProvider, while the override test builds its own roles and others define
 * small resources in place. Downloads go to the test backend, so both a picture that exists and
 * one that does not can be asked for.
 */
#include "data/views/ViewConfigProvider.h"
#include "engine/templates/Resources.h"
#include "match/assets/AuthoredAssets.h"
#include "match/assets/CosmeticAssets.h"
#include "match/assets/RoleConfigsAssetContainer.h"
#include "match/assets/SharedAssets.h"
#include "match/testing/MatchTest.h"

namespace dezaz::match {
namespace {

class MatchAssets : public MatchTest {
protected:
    template <class Container>
    Container& Assets() {
        return *Ref(provider.GetAssetContainer<Container>());
    }
    // Goes through the reflected enumerators, so a new one without an entry fails here under its
    // own name.
    template <class Container>
    void ExpectEveryKey() {
        for (const auto id : EnumValues<typename Container::Identifier>()) {
            EXPECT_TRUE(Assets<Container>().FindAsset(id)) << EnumName(id);
        }
    }

    // GoogleTest makes a new fixture for each test, so the containers and their caches start
    // afresh each time.
    AssetProvider provider;
};

TEST_F(MatchAssets, EveryKeyHasItsEntry) {
    ExpectEveryKey<SoundAssetContainer>();
    ExpectEveryKey<PhaseAnnouncerAssetContainer>();
    ExpectEveryKey<LastMoveCardAssetContainer>();
    for (const RoleType role : EnumValues<RoleType>()) {
        const RoleConfig& config = Assets<RoleConfigsAssetContainer>().GetRoleConfig(role);
        // None is the one role that must have no picture; all the others need one.
        EXPECT_EQ(static_cast<bool>(config.roleTexture), role != RoleType::None) << EnumName(role);
        // An unlisted role counts as a Citizen by default, so this also holds for None as long as
        // IsDezaz is false for it.
        EXPECT_EQ(config.roleSide == RoleSide::Dezaz, IsDezaz(role)) << EnumName(role);
    }
    // 5 lies in the gap between 3 and 10, so no enumerator has it, and GetAsset must throw where
    // FindAsset would return null.
    EXPECT_THROW(Assets<PhaseAnnouncerAssetContainer>().GetAsset(PhaseAnnouncerAssetUniqueIdentifiers{5}), Error);
}

TEST_F(MatchAssets, ALaterRoleOverridesAnEarlierOneOfItsTypeOrNumber) {
    RoleConfigsAssetContainer roles;
    // The first and third share a type, and the first and second share a number, so each lookup
    // has its own winner.
    roles.rolesConfigs = {
        {RoleType::None, 1, "first"}, {RoleType::NormalDezaz, 1, "second"}, {RoleType::None, 2, "third"}};
    EXPECT_EQ(roles.GetRoleConfig(RoleType::None).roleName, "third");
    // From the back, "third" has number 2 and is passed over, and "second" at index 1 is the first
    // with number 1.
    EXPECT_EQ(roles.GetRoleConfigAsset(1), &roles.rolesConfigs[1]);
    EXPECT_EQ(roles.GetRoleConfigAsset(3), nullptr);
}

TEST_F(MatchAssets, AViewConfigurationIsFoundByItsClassAndAMissingOneIsLogged) {
    // The plain configuration is of neither class asked for below, so it must not be taken for one
    // of them.
    Resources::Define("SomeViews/Plain", "<UnityViewConfig/>");
    Resources::Define("SomeViews/Turned", R"(<FlippedPrefabUnityViewConfig FlippedViewPrefab="SponsorshipView"/>)");
    const data::ViewConfigProvider configs("SomeViews");
    EXPECT_NE(configs.GetConfig<data::FlippedPrefabUnityViewConfig>(), nullptr);
    // Nothing of this class was defined, so the result is null and the log must say so.
    EXPECT_EQ(configs.GetConfig<data::FourDirectionPrefabUnityViewConfig>(), nullptr);
    EXPECT_TRUE(WasLogged("No View Config found"));
}

TEST_F(MatchAssets, RolesArePagedInACircle) {
    const auto& roles = Assets<RoleConfigsAssetContainer>();
    const RoleType first = roles.rolesConfigs.front().roleType, last = roles.rolesConfigs.back().roleType;
    EXPECT_EQ(roles.GetNextRoleConfigType(last), first);
    EXPECT_EQ(roles.GetPreviousRoleConfigType(first), last);
    // None is not in the list, so paging forward from it enters at the front and paging back
    // enters at the end.
    EXPECT_EQ(roles.GetNextRoleConfigType(RoleType::None), first);
    EXPECT_EQ(roles.GetPreviousRoleConfigType(RoleType::None), last);
    EXPECT_EQ(roles.GetPreviousRoleConfigType(roles.GetNextRoleConfigType(first)), first);
}

TEST_F(MatchAssets, WhatAPlayerLacksOrMisnamesFallsBackToTheDefault) {
    auto& graves = Assets<EliminatedItemAssetContainer>();
    const Sprite downloaded = Await(graves.GetAsset(backend.Address() + "/media/icons/coin.png")).sprite;
    // Being different from the default shows that the picture really came from the download.
    EXPECT_TRUE(downloaded && downloaded != graves.defaultSprite);
    EXPECT_EQ(Await(graves.GetAsset(backend.Address() + "/nothing.png")).sprite, graves.defaultSprite);

    // Defined under the container's resourcesSubDir, which is where a plain name is looked for.
    Resources::Define("EliminatedAssets/Cross", R"(<EliminatedItemAsset Id="Cross"/>)");
    EXPECT_EQ(Await(graves.GetAsset("Cross")).Id, "Cross");
    // The empty name and the path are refused by the name check, while "Unknown" passes it and
    // then finds no resource.
    for (const char* name : {"", "Unknown", "../EliminatedAssets/Cross"}) {
        EXPECT_EQ(Await(graves.GetAsset(name)).Id, graves.defaultEliminatedItemAsset.Id) << name;
    }

    EXPECT_EQ(Assets<AvatarIconAssetContainer>().GetAsset("nobody").icon, Sprite::Find("avatars/Default"));
    // The fallback hand must also have an animation for Vote, or there would be no model.
    EXPECT_TRUE(Assets<HandItemAssetContainer>().GetAsset("nothing").GetModel(data::HandGesture::Vote));
    EXPECT_TRUE(Assets<EmoteAssetContainer>().GetAsset("ToMaTo"));
    EXPECT_TRUE(Assets<StickerAssetContainer>().GetAsset("spine_1")->skeletonData);
    // The same id in capitals finds nothing, as stickers are matched exactly, unlike the emote
    // above.
    EXPECT_FALSE(Assets<StickerAssetContainer>().GetAsset("SPINE_1"));
    // A sponsor's picture has no default, so a failed download leaves an empty sprite.
    EXPECT_FALSE(Await(Assets<SponsorshipAssetContainer>().GetAsset(backend.Address() + "/nothing.png")));
}

}  // namespace
}  // namespace dezaz::match
