#pragma once

#include "data/assets/online/ZipArchiveReader.h"
#include "data/assets/resolution/Assets.h"

namespace dezaz::data {

// Names of archive entries. The skeleton and atlas formats are in engine/graphics/animation/README.md.
struct OnlineSpineFiles {
    std::string skeleton;
    std::string atlas;
    std::vector<std::string> textures;
    std::string startingAnimation;
};

// The archive's "manifest.json".
struct OnlineAssetManifest {
    std::string id;
    std::string render;
    std::string sprite;
    OnlineSpineFiles spine;
};

namespace SpriteAssetBuilder {
std::shared_ptr<SpriteAsset> Build(const std::string& id, std::string_view bytes);
}

namespace SpineAssetBuilder {
std::shared_ptr<SpineAsset> Build(const std::string& id, const OnlineSpineFiles& files, const ArchiveEntries& entries);
}

class OnlineAssetAssembler {
public:
    // The payload is an image when the id says so, and else an archive. Fails when it is broken; a sound archive
    // that describes nothing we can show gives a NullAsset.
    std::shared_ptr<BaseAsset> Assemble(const std::string& id, std::optional<std::string_view> payload) const;
};

}  // namespace dezaz::data
