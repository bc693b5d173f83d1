/*
 * Registers the asset interfaces and classes with reflection, so that AllOfKinds can test an asset
 * against an interface.
 */
#include "data/user/model/UserAssets.h"

#include "engine/reflect/Reflect.h"

// Joins adjacent string literals, so the argument must be a literal itself:
// "Tag.TagPlateAssetImplementation" ends up right after "Asset.".
#define USER_ASSET_NAME(name) "Velkor.User.RunTime.BusinessLogic.UseCase.Main.Asset." name

namespace dezaz::data {

// User and tag assets have separate roots, so no kind covers both.
REFLECT(UserAsset)
REFLECT(UserAvatarAsset, Base(UserAsset))
REFLECT(UserFrameAsset, Base(UserAsset))
REFLECT(UserPlateAsset, Base(UserAsset))
REFLECT(UserAvatarAssetImplementation, Base(UserAvatarAsset),
        FullName(USER_ASSET_NAME("User.UserAvatarAssetImplementation")))
REFLECT(UserFrameAssetImplementation, Base(UserFrameAsset),
        FullName(USER_ASSET_NAME("User.UserFrameAssetImplementation")))
REFLECT(UserPlateAssetImplementation, Base(UserPlateAsset),
        FullName(USER_ASSET_NAME("User.UserPlateAssetImplementation")))

REFLECT(TagAsset)
REFLECT(TagPlateAsset, Base(TagAsset))
REFLECT(TagTopAsset, Base(TagAsset))
REFLECT(TagPlateAssetImplementation, Base(TagPlateAsset), FullName(USER_ASSET_NAME("Tag.TagPlateAssetImplementation")))
REFLECT(TagCrownTopAssetImplementation, Base(TagTopAsset),
        FullName(USER_ASSET_NAME("Tag.TagCrownTopAssetImplementation")))

}  // namespace dezaz::data
