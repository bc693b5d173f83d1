/*
 * Runs the loader with a real store on disk and a local server. Offer links an id to a payload,
 * Fetch loads it and checks its kind, and the tests then look at the download count and the cache
 * folder to see where the answer came from. Some write to the store directly, to begin with a
 * payload that is already there. The archives are made by the same zip library that reads them.
 */
#include <zip.h>

#include <atomic>

#include "data/assets/online/OnlineAssetLoader.h"
#include "data/assets/online/OnlineAssetNameParser.h"
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "engine/gfx/ImageCodec.h"
#include "engine/graphics/animation/SkeletonData.h"
#include "engine/net/httpserver/HttpServer.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {
namespace {

// Builds the archive in a file beside the cache folder, not in it, so that CacheFiles does not
// list it.
std::string Zip(const std::vector<std::pair<std::string, std::string>>& entries) {
    const std::string path = Device::DataFolder() + "/test.zip";
    zip_t* archive = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const auto& [name, bytes] : entries) {
        // The source only points at the bytes, and libzip reads them when the archive is closed.
        // They must therefore belong to the caller's list and not to a copy made in the loop.
        const auto index =
            zip_file_add(archive, name.c_str(), zip_source_buffer(archive, bytes.data(), bytes.size(), 0), 0);
        zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, 1);
    }
    zip_close(archive);
    return *ReadFile(path);
}

class OnlineAssetLoaderTest : public EngineTest {
protected:
    // Links the id to a server that answers with the payload.
    void Offer(const std::string& id, const std::string& payload, int status = 200) {
        // Replaces the server of an earlier Offer. The payload is captured by value because
        // requests arrive after this method has returned.
        server.emplace([this, payload, status](HttpServer::Request) {
            ++downloads;
            return HttpServer::Response{status, payload};
        });
        // The whole map is replaced, so only the id offered last has a link.
        loader.Catalog().SetLinks(
            std::make_shared<OnlineAssetCatalog::Links>(OnlineAssetCatalog::Links{{id, server->Address()}}));
    }

    // Gives null when the asset is of another kind, so a test for non-null also checks the type.
    template <class T>
    std::shared_ptr<T> Fetch(const std::string& id) {
        return std::dynamic_pointer_cast<T>(Await(loader.GetAssetAsync(id)));
    }

    static std::vector<std::string> CacheFiles() { return ListFiles(Device::DataFolder() + "/AssetCache"); }

    const std::string png = EncodePng(Bitmap(6, 4));
    // Declared before the loader, whose initialiser shares it.
    std::shared_ptr<PersistentAssetStore> store = std::make_shared<FilePersistentAssetStore>("AssetCache");
    OnlineAssetLoader loader{std::make_shared<OnlineAssetCatalogImplementation>(), store, {}};
    std::atomic<int> downloads = 0;
    // Declared last and so destroyed first, before the counter that its handler increments.
    std::optional<HttpServer> server;
};

TEST_F(OnlineAssetLoaderTest, AnImageIsDownloadedOnceAndStaysInsideItsFolder) {
    // The segments are "../hat:", "Sprite" and "1", so the id means a bare picture whatever the
    // case of its letters. The slash and the colon each become an underscore in the file's name.
    const std::string id = "../hat:_Sprite_1";
    Offer(id, png);
    EXPECT_THROW(loader.GetAsset(id), Error);
    EXPECT_FALSE(loader.GetAssetOfType<SpriteAsset>(id));

    EXPECT_EQ(Fetch<SpriteAsset>(id)->sprite.Size(), (Vec2{6, 4}));
    EXPECT_EQ(Fetch<SpriteAsset>(id)->assetId, id);
    EXPECT_TRUE(loader.GetAssetOfType<SpriteAsset>(id) && !loader.GetAssetOfType<SpineAsset>(id));
    EXPECT_EQ(downloads, 1);
    EXPECT_EQ(CacheFiles(), std::vector<std::string>{".._hat__Sprite_1.bin"});
    // Listing gives nothing even now that an asset is stored: the loader finds assets by id only.
    EXPECT_TRUE(loader.GetAllAssetsOfType<SpriteAsset>().empty());
}

TEST_F(OnlineAssetLoaderTest, AnArchiveGivesAPictureAndAFigureWhateverItsFolders) {
    // "SPINE" comes before "sprite" in the id, so the payload is read as an archive. "gone.png" is
    // missing on purpose, and "../../art/page.png" must be found as "page.png".
    Offer("fox_SPINE_sprite",
          Zip({{"manifest.json", R"({"render": "composite", "sprite": "page.png", "spine": {"skeleton": "fox.json",
                                      "atlas": "fox.atlas", "textures": ["gone.png", "page.png"], "startingAnimation": "idle"}})"},
               {"../../art/page.png", png},
               {"fox.atlas", R"({"page": {"tail": [0, 0, 2, 3]}})"},
               {"fox.json", R"({"parts": [{"name": "tail", "sprite": "tail"}]})"}}));
    const auto fox = Fetch<SpriteSpineAsset>("fox_SPINE_sprite");
    EXPECT_EQ(fox->sprite->sprite.Size(), (Vec2{6, 4}));
    // The atlas gives the tail as x 0, y 0, width 2 and height 3, and the joint takes its size
    // from there.
    EXPECT_EQ(fox->spine->skeletonDataAsset->joints.at(0).size, (Vec2{2, 3}));
    EXPECT_EQ(fox->spine->startingAnimation, "idle");
    EXPECT_EQ(OnlineAssetNameParser::Category(fox->assetId), "fox");
}

TEST_F(OnlineAssetLoaderTest, WhatDescribesNothingIsANullAsset) {
    EXPECT_TRUE(Fetch<NullAsset>("unlinked"));
    Offer("missing", "", 404);
    EXPECT_TRUE(Fetch<NullAsset>("missing"));
    EXPECT_TRUE(CacheFiles().empty());

    // These ids have no link, so the answers can come only from the store. None of them contains a
    // hint, so all are read as archives.
    store->Write("bare", Zip({{"page.png", png}}));
    store->Write("shouted", Zip({{"manifest.json", R"({"render": "SPRITE"})"}}));
    store->Write("blank", Zip({{"manifest.json", R"({"render": "sprite"})"}}));
    EXPECT_TRUE(Fetch<NullAsset>("bare") && Fetch<NullAsset>("shouted"));
    // The manifest asks for a sprite but names no picture: the asset exists and its sprite is
    // empty.
    EXPECT_FALSE(Fetch<SpriteAsset>("blank")->sprite);
}

TEST_F(OnlineAssetLoaderTest, BrokenAndOversizedPayloadsFailAndAreNotKept) {
    const std::string sound = Zip({{"manifest.json", R"({"render": "sprite", "sprite": "a"})"}, {"a", png}});
    std::string damaged = sound;
    // The first entry's header takes 30 bytes and its name 13, so byte 50 lies in the packed
    // manifest. The directory at the end is intact: the archive opens, and fails only when the
    // entry is read.
    damaged[50] ^= 0x55;
    // Each half is 33554433 bytes and fits alone, but two make 67108866, which is 2 over the limit
    // of 67108864.
    const std::string half(ZipArchiveReader::maximumUnpackedBytes / 2 + 1, 'x');
    for (const std::string& payload : {std::string(), sound.substr(0, sound.size() / 2), damaged,
                                       Zip({{"manifest.json", "{"}}), Zip({{"a", half}, {"b", half}})}) {
        Offer("hat", payload);
        EXPECT_THROW(Fetch<BaseAsset>("hat"), Error) << payload.size();
        // The loader assembles before it writes, so a payload that fails leaves no file.
        EXPECT_TRUE(CacheFiles().empty());
    }
}

TEST_F(OnlineAssetLoaderTest, AHalfWrittenFileIsFetchedAgain) {
    // Half a picture in the store fails to decode, is removed and makes the loader turn to the
    // link.
    store->Write("hat_sprite", png.substr(0, png.size() / 2));
    Offer("hat_sprite", png);
    EXPECT_TRUE(Fetch<SpriteAsset>("hat_sprite")->sprite);
    EXPECT_EQ(store->TryRead("hat_sprite"), png);
}

}  // namespace
}  // namespace dezaz::data
