/*
 * Builds one level of the roadmap: its marker, its heading and its row of reward tiles.
 * RoadmapItem::Setup first has TilesOf turn the level's record into plain tiles, then makes a
 * RoadmapPackageItem for each, so what a tile shows is settled before its object exists. The shown
 * number is one less than the record's Id, and groupLevel has to be counted the same way. Setup
 * adds tiles and removes none, so it suits a fresh item.
 */
#include "social/groups/roadmap/RoadmapItem.h"

#include "data/items/ItemPresentation.h"
#include "data/items/ItemPresentationData.h"
#include "engine/base/Strings.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/Label.h"
#include "engine/reflect/Reflect.h"
#include "engine/templates/Instantiate.h"
#include "engine/ui/widgets/ScrollView.h"
#include "social/groups/api/GroupPictures.h"
#include "social/groups/api/GroupStaticTexts.h"

namespace dezaz::social {

class RoadmapLevelItem final : public Component {
public:
    void Setup(int level, int groupLevel) {
        currentLevel->SetText(PersianNumber(level));
        // The level that the group has reached counts as passed, and the one it is working towards
        // as current. With the group at level 3, levels 1 to 3 show the passed icon without a
        // number, level 4 its number and the current icon, and level 5 and up their number and the
        // next icon.
        currentLevel->SetActive(level > groupLevel);
        previousLevelIcon->SetActive(level <= groupLevel);
        currentLevelIcon->SetActive(level == groupLevel + 1);
        nextLevelIcon->SetActive(level > groupLevel + 1);
        avatarFrame->SetSprite(GroupPicture(GroupPictureKind::Frame, ToText(level)));
    }

    Ref<Label> currentLevel;
    Ref<SceneObject> previousLevelIcon, currentLevelIcon, nextLevelIcon;
    Ref<Image> avatarFrame;
};
REFLECT(RoadmapLevelItem, Base(Component), currentLevel, previousLevelIcon, currentLevelIcon, nextLevelIcon,
        avatarFrame)

namespace {

struct RewardTile {
    std::string name;
    data::ItemPresentationData picture;
    std::string text;
};

class RoadmapPackageItem final : public Component {
public:
    void Setup(const RewardTile& tile) {
        GetObject().SetName(tile.name);
        picture->Present(tile.picture);
        amountText->SetText(tile.text);
    }

    Ref<data::ItemPresentation> picture;
    Ref<Label> amountText;
};
REFLECT(RoadmapPackageItem, Base(Component), picture, amountText)

RewardTile NormalReward(const data::LevelRewardItem& item) {
    // The fields are bound by position, so these names must follow the order in which the type of
    // Currency declares them.
    const auto& [type, name, priority, image] = item.Currency;
    const std::string kind = ToLower(name);
    // Either the name or the image can mark a sticker. This test comes before the one for avatars,
    // so a reward that matches both is shown as a sticker.
    if (Contains(kind, "sticker") || Contains(image, "sticker")) {
        // When the image leads to no sticker, the default one takes its place.
        const auto sticker = data::ItemPresentationData::OfSticker(image);
        return {name, sticker ? sticker : data::ItemPresentationData::OfSticker("Default"),
                GroupStaticTexts::StickerPackReward};
    }
    if (Contains(kind, "avatar")) {
        // The name is tried first and the image second. Unlike stickers, avatars have no default
        // after that.
        const auto avatar = data::ItemPresentationData::OfAvatar(name);
        return {name, avatar ? avatar : data::ItemPresentationData::OfAvatar(image), GroupStaticTexts::AvatarReward};
    }
    // A "Coin" gets icons/coin, and a name that is neither coin nor gem gets the gift icon. The
    // amount is shown in both cases, while stickers and avatars show a fixed text instead.
    const bool isMoney = kind == "coin" || kind == "gem";
    return {name, {Sprite::Find(isMoney ? "icons/" + kind : "icons/gift")}, PersianNumber(item.Amount)};
}

std::vector<RewardTile> TilesOf(const data::GroupChunckResponse& level, int addedPlaces) {
    using namespace GroupStaticTexts;
    std::vector<RewardTile> tiles;
    // The tiles of the package come first, and the options follow in the order of the calls below.
    // That is also their order on the screen's list.
    for (const data::LevelRewardItem& item : level.RewardPackage) tiles.push_back(NormalReward(item));
    const auto addOption = [&](bool isGiven, const char* name, const char* icon, std::string text) {
        if (isGiven) tiles.push_back({name, {Sprite::Find(icon)}, std::move(text)});
    };
    // The tile says that there is a discount, but not how large it is.
    addOption(level.Discount > 0, "Discount", "icons/coupon", DiscountOptionReward);
    addOption(level.HasNickname, "Nickname", "icons/tag", NicknameOptionReward);
    addOption(level.HasSearchable, "Searchable", "icons/magnifier", SearchableOptionReward);
    addOption(level.HasHiddenMember, "HiddenMember", "icons/masks", HiddenMemberOptionReward);
    // Behind the digit, a small plus reads as a Persian zero.
    addOption(addedPlaces >= 1, "AdditionalMember", "icons/friends", Isolate(" +" + PersianNumber(addedPlaces)));
    return tiles;
}

}  // namespace

REFLECT(RoadmapItem, Base(Component), marker, levelText, rewardDoneIcon, rewardNotDoneIcon, scrolRect)

void RoadmapItem::Setup(const data::GroupChunckResponse& level, int addedPlaces, int groupLevel) {
    constexpr size_t tilesThatFit = 3;
    const int number = level.Id - 1;
    marker->Setup(number, groupLevel);
    levelText->SetText(" جوایز سطح " + PersianNumber(number));
    // The group's own level is included: at level 3, the rewards of levels 1 to 3 are marked as
    // done, in step with the marker.
    rewardDoneIcon->SetActive(groupLevel >= number);
    rewardNotDoneIcon->SetActive(groupLevel < number);
    const std::vector<RewardTile> tiles = TilesOf(level, addedPlaces);
    for (const RewardTile& tile : tiles) Instantiate<RoadmapPackageItem>(scrolRect->Content())->Setup(tile);
    // Three tiles fit, so the row can be dragged sideways from the fourth on.
    scrolRect->horizontal = tiles.size() > tilesThatFit;
}

}  // namespace dezaz::social
