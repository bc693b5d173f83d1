/*
 * Exercises loading pictures by address, from the download over the copy on disk to the finished
 * texture, together with the centre crop and the slug registry. The loading tests create a new
 * manager for each call, so whatever survives between two calls has come from disk. A local
 * backend answers the requests and records them, which lets a test tell a cached answer from a
 * second download by counting. Broken replies are queued for a single request at a time.
 */
#include "data/assets/images/ImageDownloader.h"
#include "data/assets/images/ImageLoadManager.h"
#include "data/assets/images/ImageUrlBySlugProvider.h"
#include "engine/base/Files.h"
#include "engine/gfx/ImageCodec.h"
#include "server/request/testing/BackendTest.h"

namespace dezaz::data {
namespace {

// Both members are initialised in the order of their declaration: url reads path, so path has to
// stay above it.
class ImageLoadingTest : public server::BackendTest {
protected:
    // Through a manager with nothing in memory.
    Sprite LoadAfresh(const std::string& address) { return Await(ImageLoadManager().TryDownloadImageFromURL(address)); }
    // Counts the requests that reached the backend for this picture, refused ones included. An
    // answer from disk leaves the number as it was.
    size_t Downloads() const { return backend.Requests(path).size(); }

    const std::string path = "/media/icons/coin.png";
    const std::string url = backend.Address() + path;
};

TEST_F(ImageLoadingTest, FileNamesAreThoseOfEarlierInstallations) {
    // The third address is built with an explicit length of 5, which keeps its NUL and the letter
    // behind it. It still gets the name of plain "abc", so the hash stops at the first NUL.
    const std::pair<std::string, std::string> names[] = {{"", "371857150.png"},
                                                         {"abc", "1099313834.png"},
                                                         {std::string("abc\0d", 5), "1099313834.png"},
                                                         {"س😀", "923843918.png"}};
    for (const auto& [address, name] : names) EXPECT_EQ(ImageLoadManager::GetHashNameFromUrl(address), name);
}

TEST_F(ImageLoadingTest, APictureIsDownloadedOnceAndThenServedFromDiskAtOnce) {
    EXPECT_EQ(LoadAfresh(url).Size(), (Vec2{160, 160}));
    Texture served;
    // Nothing is awaited here, so the width below is right only when the callback has run before
    // SetImage returned.
    ImageLoadManager().SetImage(url, [&](const Texture& texture) { served = texture; });
    EXPECT_EQ(served.Width(), 160);
    // The same address in another spelling: substr(4) drops "http" to make room for "HTTP", and
    // "x/.." cancels itself out. It must lead to the copy already on disk, so the count stays at
    // 1.
    const std::string unnormalised = "HTTP" + backend.Address().substr(4) + "/media/x/../icons/coin.png";
    EXPECT_TRUE(ImageDownloader::Get().Load(unnormalised).Get());
    EXPECT_EQ(Downloads(), 1u);
}

TEST_F(ImageLoadingTest, FailuresLeaveNothingBehind) {
    std::string huge = EncodePng(Bitmap(1, 1));
    // A PNG keeps its width in bytes 16 to 19 and its height in bytes 20 to 23, highest byte
    // first. Setting the second byte of each turns 1 into 65536 + 1, so a tiny file claims to be
    // 65537 by 65537.
    huge[17] = huge[21] = 1;
    for (const standin::Reply& reply :
         {standin::Reply::NotFound(), {200, "<html>", "image/png"}, {200, huge, "image/png"}}) {
        // The reply is used up by the load that follows, so each round needs its own. The check
        // after it asks a second manager, which can know only what was left on disk.
        backend.AnswerOnce(path, reply);
        EXPECT_FALSE(LoadAfresh(url));
        EXPECT_FALSE(ImageLoadManager().IsTextureInCachedFromUrl(url));
    }
    EXPECT_FALSE(ImageLoadManager().TryDownloadImageFromURL("").Get());
    EXPECT_FALSE(LoadAfresh("file://" + AssetsFolder() + "/sprites/icons/coin.png"));
}

TEST_F(ImageLoadingTest, AHalfWrittenFileIsFetchedAgain) {
    const std::string file = ImageCache::Folder() + ImageCache::FileNameOf(url);
    // This has to be an assertion that stops the test, since the next line dereferences the file
    // that this load stored.
    ASSERT_TRUE(LoadAfresh(url));
    ASSERT_TRUE(WriteFileAtomically(file, ReadFile(file)->substr(0, 900)));
    EXPECT_TRUE(LoadAfresh(url));
    // Reads the file itself, which shows that the second download replaced the 900 bytes on disk.
    EXPECT_TRUE(ImageLoadManager::LoadTexture(file));
    EXPECT_EQ(Downloads(), 2u);
}

// Pictures may lie on any host, such as a sponsor's.
TEST_F(ImageLoadingTest, ThePlayersTokenIsNotSentAlong) {
    // Without a signed-in player there would be no token to leak, and the check on the header
    // would prove nothing.
    SignInNewPlayer();
    ASSERT_TRUE(LoadAfresh(url));
    EXPECT_FALSE(backend.Requests(path).at(0).headers.Contains("Authorization"));
}

TEST_F(ImageLoadingTest, TheDownloaderChecksTheReplyAndKeepsNothing) {
    std::vector<std::string> errors;
    ImageDownloader& downloader =
        ImageDownloader::Get().OnError([&](const std::string& error) { errors.push_back(error); });
    const std::string png = EncodePng(Bitmap(2, 2));
    // Each reply is wrong in one respect only. The 202 carries a sound picture of the right type
    // and is refused for its code alone.
    const std::pair<standin::Reply, const char*> refusals[] = {
        {{500, png, "image/png"}, "Request failed | Code: 500"},
        {{202, png, "image/png"}, "Invalid HTTP code: 202"},
        {{200, png, "text/html"}, "Response is not image data"},
        {{200, "junk", "image/png"}, "Texture decode failed"},
    };
    for (const auto& [reply, logged] : refusals) {
        backend.AnswerOnce(path, reply);
        EXPECT_FALSE(Await(downloader.Load(url)));
        EXPECT_TRUE(WasLogged(logged)) << logged;
    }
    EXPECT_TRUE(Await(downloader.Load(url)) && Await(downloader.Load(url)));
    // Four refusals and two good loads. The second good load asks the backend again because the
    // downloader stored nothing after the first.
    EXPECT_EQ(Downloads(), 6u);
    EXPECT_FALSE(downloader.Load("").Get() || downloader.Load("coin.png").Get());
    // Only the two malformed addresses reach the callback. The refusals above were logged, but are
    // not in this list.
    EXPECT_EQ(errors, (std::vector<std::string>{"URL is null or empty.", "URL format is invalid."}));
}

TEST_F(ImageLoadingTest, TheCentreSquareIsCutFromTheMiddle) {
    Bitmap wide(300, 200);
    // The square's side is the shorter edge, 200, so it begins at column (300 - 200) / 2 = 50. The
    // marked pixel must become the first one of the result.
    wide.Row(0)[50] = ~Pixel(0);
    const Texture square = ImageLoadManager::LoadCenterSqureTexture(Texture(wide));
    EXPECT_EQ(std::pair(square.Width(), square.Height()), std::pair(200, 200));
    EXPECT_EQ(square.Pixels()->At(0, 0), ~Pixel(0));
    EXPECT_FALSE(ImageLoadManager::LoadCenterSqureTexture(std::string()));
}

TEST_F(ImageLoadingTest, TheSlugRegistryReplacesEntriesAndIgnoresBlankOnes) {
    // The last pair has a blank address and must not wipe out "c", the value that replaced "a".
    ImageUrlBySlugProvider::AddRange({{"hat", "a"}, {" ", "b"}, {"hat", "c"}, {"hat", "\t"}});
    EXPECT_EQ(ImageUrlBySlugProvider::GetImageUrlsBySlug().size(), 1u);
    EXPECT_EQ(ImageUrlBySlugProvider::TryGetImageUrl("hat"), "c");
    ImageUrlBySlugProvider::AddImageUrlBySlug("cap", "d");
    EXPECT_TRUE(ImageUrlBySlugProvider::Remove("hat"));
    EXPECT_FALSE(ImageUrlBySlugProvider::Remove("hat"));
    // The registry is static and outlives the test, and the size checked above counts on an empty
    // start.
    ImageUrlBySlugProvider::Clear();
    EXPECT_FALSE(ImageUrlBySlugProvider::ContainsSlug("cap"));
}

}  // namespace
}  // namespace dezaz::data
