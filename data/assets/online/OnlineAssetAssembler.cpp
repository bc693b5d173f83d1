/*
 * Turns a downloaded or stored payload into an asset. The id decides first whether the bytes are a
 * bare picture or an archive; for an archive, the manifest inside then chooses between a picture,
 * an animated figure or both. Broken content leaves as an exception, while content that names
 * nothing to show becomes a NullAsset. The loader relies on that difference, because it stores the
 * second kind of payload and not the first.
 */
#include "data/assets/online/OnlineAssetAssembler.h"

#include "data/assets/online/OnlineAssetNameParser.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

// Manifests are read through these lists, so the names here are also the keys in the JSON.
REFLECT(OnlineSpineFiles, skeleton, atlas, textures, startingAnimation)
REFLECT(OnlineAssetManifest, id, render, sprite, spine)

namespace {

// The view points into entries, which must outlive it. A missing entry reads as empty text, which
// leaves the verdict to SkeletonData::Build.
std::string_view ReadText(const ArchiveEntries& entries, const std::string& name) {
    const auto entry = entries.find(name);
    return entry == entries.end() ? std::string_view() : entry->second;
}

// Decodes the pages in the manifest's order. "page.png" becomes the page "page", and a name
// without a dot is used whole, since substr then runs to the end.
std::vector<Texture> BuildTextures(const ArchiveEntries& entries, const std::vector<std::string>& names) {
    std::vector<Texture> textures;
    std::int64_t pixels = 0;
    for (const std::string& name : names) {
        // A listed picture that is not in the archive is passed over and does not fail the figure.
        if (!entries.contains(name)) continue;
        // The atlas knows its pages by their names without extension.
        textures.push_back(*Texture::Decode(entries.at(name), name.substr(0, name.rfind('.'))));
        pixels += textures.back().Width() * textures.back().Height();
        // Checked after each picture, so decoding stops with the first one that takes the sum over
        // the limit.
        Expect(pixels <= maximumImagePixels, "The figure's pictures are too large together");
    }
    return textures;
}

// A manifest that names no picture, or one that is not there, still gives an asset with its id,
// but with an empty sprite.
std::shared_ptr<SpriteAsset> BuildSprite(const std::string& id, const OnlineAssetManifest& manifest,
                                         const ArchiveEntries& entries) {
    if (entries.contains(manifest.sprite)) return SpriteAssetBuilder::Build(id, entries.at(manifest.sprite));
    auto blank = std::make_shared<SpriteAsset>();
    blank->assetId = id;
    return blank;
}

std::shared_ptr<BaseAsset> AssembleArchive(const std::string& id, const ArchiveEntries& entries) {
    const auto manifestEntry = entries.find("manifest.json");
    if (manifestEntry == entries.end()) return std::make_shared<NullAsset>();
    const OnlineAssetManifest manifest = *FromJsonText<OnlineAssetManifest>(manifestEntry->second);
    // The comparison is exact, so "SPRITE" matches none of the three and ends as a NullAsset,
    // although the same word would count in an id.
    if (manifest.render == OnlineAssetRenders::sprite) return BuildSprite(id, manifest, entries);
    if (manifest.render == OnlineAssetRenders::spine) return SpineAssetBuilder::Build(id, manifest.spine, entries);
    if (manifest.render != OnlineAssetRenders::composite) return std::make_shared<NullAsset>();
    auto composite = std::make_shared<SpriteSpineAsset>();
    composite->assetId = id;
    composite->sprite = BuildSprite(id, manifest, entries);
    composite->spine = SpineAssetBuilder::Build(id, manifest.spine, entries);
    return composite;
}

}  // namespace

std::shared_ptr<SpriteAsset> SpriteAssetBuilder::Build(const std::string& id, std::string_view bytes) {
    auto asset = std::make_shared<SpriteAsset>();
    asset->assetId = id;
    asset->sprite = Sprite(*Texture::Decode(bytes, id));
    return asset;
}

std::shared_ptr<SpineAsset> SpineAssetBuilder::Build(const std::string& id, const OnlineSpineFiles& files,
                                                     const ArchiveEntries& entries) {
    auto asset = std::make_shared<SpineAsset>();
    asset->assetId = id;
    asset->skeletonDataAsset = *SkeletonData::Build(ReadText(entries, files.skeleton), ReadText(entries, files.atlas),
                                                    BuildTextures(entries, files.textures));
    asset->startingAnimation = files.startingAnimation;
    return asset;
}

std::shared_ptr<BaseAsset> OnlineAssetAssembler::Assemble(const std::string& id,
                                                          std::optional<std::string_view> payload) const {
    // No payload differs from an empty one: an empty string goes on and fails as a broken picture
    // or archive.
    if (!payload) return std::make_shared<NullAsset>();
    // Only a sprite hint means a bare picture. Ids with a spine hint or none at all hold archives.
    if (OnlineAssetNameParser::ResolveRenderHint(id) == OnlineAssetRenderKind::Sprite)
        return SpriteAssetBuilder::Build(id, *payload);
    return AssembleArchive(id, ZipArchiveReader::Read(*payload));
}

}  // namespace dezaz::data
