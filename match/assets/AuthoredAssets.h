#pragma once

#include "engine/audio/AudioClip.h"
#include "engine/gfx/Sprite.h"
#include "match/assets/AssetIdentifiers.h"
#include "match/assets/GameplayPopupIdentifier.h"
#include "match/assets/KeyedAssetList.h"
#include "match/assets/PhaseAnnouncerAssetUniqueIdentifiers.h"
#include "match/assets/SoundTypeAssetUniqueIdentifier.h"
#include "match/link/contract/EndResponses.h"

namespace dezaz {
struct SkeletonData;
}

// The match's art, sounds and texts that belong to no player. The lists are in resources/MatchAssets.
namespace dezaz::match {

struct ButtonConfig {
    std::string text;
    // A skin of the theme, such as "green"; empty for the button's own.
    std::string skin;
};

struct GameplayPopupAsset {
    static constexpr std::string_view kind = "GameplayPopup";

    GameplayPopupIdentifier id{};
    std::string title;
    std::string message;
    Sprite moderatorExpression;
    // May be absent.
    Sprite abilityImage;
    std::vector<ButtonConfig> buttons;
};

struct SoundEffectAsset {
    static constexpr std::string_view kind = "Sound";

    SoundTypeAssetUniqueIdentifier id{};
    SFXSoundLayers soundLayer = SFXSoundLayers::SFXLayer;
    // One of them is picked each time.
    std::vector<AudioClip> audioClips;
};

// A banner has a figure, a picture or only its text.
struct PhaseAnnouncerAsset {
    static constexpr std::string_view kind = "PhaseAnnouncer";

    // Seconds for the whole text when the typing duration is fixed, else for each letter.
    float GetPhaseAnnouncerDuration() const {
        return fixTypingDuration ? phaseAnnouncementDuration : phaseAnnouncementDefaultTypingDuration;
    }

    PhaseAnnouncerAssetUniqueIdentifiers id{};
    std::string phaseAnnouncementText;
    bool fixTypingDuration = false;
    float phaseAnnouncementDefaultTypingDuration = 0.05f;
    float phaseAnnouncementDuration = 0;
    Sprite sprite;
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string spineAnimation;
};

template <class Identifier>
struct AnimationAsset {
    static constexpr std::string_view kind = "Animation";

    Identifier id{};
    std::shared_ptr<const SkeletonData> skeletonDataAsset;
    std::string spineAnimation;
};
using PlayerSelectorIndicatorAsset = AnimationAsset<PlayerSelectorAssetIdentifier>;
using PlayerHighlightAsset = AnimationAsset<PlayerHighLightAssetIdentifier>;

struct GameResultAsset {
    static constexpr std::string_view kind = "GameResult";

    GameResultAssetUniqueId id{};
    std::string title;
    Sprite sprite;
    bool isWin = false;
};

struct LastMoveCardAsset {
    static constexpr std::string_view kind = "LastMoveCard";

    LastMoveCardTypeEnum id{};
    // The picture carries no text.
    Sprite sprite;
    std::string title;
    // The round form, for the player's seat.
    Sprite icon;
};

struct RevealedRoleCosmeticAsset {
    static constexpr std::string_view kind = "RevealedRoleCosmetic";

    WinnerSide id{};
    // The theme's skins of a badge and of a button in the side's colour.
    std::string borderSkin;
    std::string buttonSkin;
};

struct ButtonAsset {
    static constexpr std::string_view kind = "Button";

    ButtonAssetIdentifier id{};
    std::string skin;
};

struct GameplayPopupAssetContainer final : KeyedAssetList<GameplayPopupAsset> {};
struct SoundAssetContainer final : KeyedAssetList<SoundEffectAsset> {};
struct PhaseAnnouncerAssetContainer final : KeyedAssetList<PhaseAnnouncerAsset> {};
struct PlayerSelectorIndicatorAssetContainer final : KeyedAssetList<PlayerSelectorIndicatorAsset> {};
struct PlayerHighlightAssetContainer final : KeyedAssetList<PlayerHighlightAsset> {};
struct GameResultAssetContainer final : KeyedAssetList<GameResultAsset> {};
struct LastMoveCardAssetContainer final : KeyedAssetList<LastMoveCardAsset> {};
struct RevealedRoleCosmeticAssetContainer final : KeyedAssetList<RevealedRoleCosmeticAsset> {};
struct ButtonAssetContainer final : KeyedAssetList<ButtonAsset> {};

}  // namespace dezaz::match
