/*
 * Binds the fields of the authored assets and of their containers to the names that the data uses.
 * An entry type marks its id as required, because KeyedAssetList finds entries by nothing else.
 * Each container adds only its list to the base, and the lookups come from the template.
 * SkeletonData is only declared in the header, so its full definition is included here.
 */
#include "match/assets/AuthoredAssets.h"

#include "engine/graphics/GraphicsCodecs.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::match {

// A button has no id, as it is reached only through the popup that holds it. Where As is used, the
// data's name differs from the member's: skeletonDataAsset is "skeleton" there, so renaming the
// member leaves the data valid.
REFLECT(ButtonConfig, text, skin)
REFLECT(GameplayPopupAsset, Required(id), title, message, moderatorExpression, abilityImage, buttons)
REFLECT(SoundEffectAsset, Required(id), soundLayer, audioClips)
REFLECT(PhaseAnnouncerAsset, Required(id), As(phaseAnnouncementText, "text"), fixTypingDuration,
        phaseAnnouncementDefaultTypingDuration, phaseAnnouncementDuration, sprite, As(skeletonDataAsset, "skeleton"),
        As(spineAnimation, "animation"))
REFLECT(PlayerSelectorIndicatorAsset, Required(id), As(skeletonDataAsset, "skeleton"), As(spineAnimation, "animation"))
REFLECT(PlayerHighlightAsset, Required(id), As(skeletonDataAsset, "skeleton"), As(spineAnimation, "animation"))
REFLECT(GameResultAsset, Required(id), title, sprite, isWin)
REFLECT(LastMoveCardAsset, Required(id), sprite, title, icon)
REFLECT(RevealedRoleCosmeticAsset, Required(id), borderSkin, buttonSkin)
REFLECT(ButtonAsset, Required(id), skin)

REFLECT(GameplayPopupAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(SoundAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(PhaseAnnouncerAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(PlayerSelectorIndicatorAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(PlayerHighlightAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(GameResultAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(LastMoveCardAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(RevealedRoleCosmeticAssetContainer, Base(data::UnityAssetContainer), assets)
REFLECT(ButtonAssetContainer, Base(data::UnityAssetContainer), assets)

}  // namespace dezaz::match
