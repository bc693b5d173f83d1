/*
 * Defines two separate families of assets, those a player wears and those his tag is built from.
 * Nearly empty interfaces mark the kind, ImageAssetOf stores the values for both families, and the
 * final classes add little but a class to be told apart by. TagCosmetic gathers the tag assets
 * into one list.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

// What a player wears, and what his clan tag is made of. An asset never changes; its class alone tells its kind.
namespace dezaz::data {

class UserAsset {
public:
    virtual ~UserAsset() = default;
    virtual const std::string& GetImageID() const = 0;
};

class UserAvatarAsset : public UserAsset {};
class UserFrameAsset : public UserAsset {};
class UserPlateAsset : public UserAsset {};

// Offers no image id, unlike UserAsset, so code that needs one must first get to the concrete
// class.
class TagAsset {
public:
    virtual ~TagAsset() = default;
};

class TagPlateAsset : public TagAsset {};
class TagTopAsset : public TagAsset {};

template <class Kind>
class ImageAssetOf : public Kind {
public:
    ImageAssetOf(std::string name, std::string imageId) : name_(std::move(name)), imageId_(std::move(imageId)) {}

    // Overrides the virtual of UserAsset, but is a plain new method over TagAsset. Writing
    // override here would not compile for the tag kinds.
    const std::string& GetImageID() const { return imageId_; }

private:
    std::string name_;
    std::string imageId_;
};

// Inherited constructors keep the access they have in the base, so this one is public although the
// using stands in a private part.
class UserAvatarAssetImplementation final : public ImageAssetOf<UserAvatarAsset> {
    using ImageAssetOf::ImageAssetOf;
};

class UserFrameAssetImplementation final : public ImageAssetOf<UserFrameAsset> {
    using ImageAssetOf::ImageAssetOf;
};

class UserPlateAssetImplementation final : public ImageAssetOf<UserPlateAsset> {
    using ImageAssetOf::ImageAssetOf;
};

class TagPlateAssetImplementation final : public ImageAssetOf<TagPlateAsset> {
    using ImageAssetOf::ImageAssetOf;
};

class TagCrownTopAssetImplementation final : public ImageAssetOf<TagTopAsset> {
    using ImageAssetOf::ImageAssetOf;
};

using UserAssets = std::vector<std::shared_ptr<const UserAsset>>;
using TagAssets = std::vector<std::shared_ptr<const TagAsset>>;

class TagCosmetic {
public:
    virtual ~TagCosmetic() = default;
    virtual const TagAssets& GetTagAssets() const = 0;
};

class TagCosmeticImplementation final : public TagCosmetic {
public:
    // Without an argument it makes a cosmetic with no assets.
    explicit TagCosmeticImplementation(TagAssets tagAssets = {}) : tagAssets_(std::move(tagAssets)) {}

    const TagAssets& GetTagAssets() const override { return tagAssets_; }

private:
    TagAssets tagAssets_;
};

}  // namespace dezaz::data
