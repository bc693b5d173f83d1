/*
 * Checks pictures, their codec, the atlas and the painter by the pixels and areas that come out.
 * The bitmaps are made in code, so no picture files are needed. Drawing goes through Painted(),
 * which runs one frame on a device and reads it back. Results from the software device are
 * compared exactly, and the SDL device may differ from it a little.
 */
#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/gfx/ImageCodec.h"
#include "engine/gfx/Painter.h"
#include "engine/gfx/Skin.h"
#include "engine/gfx/Sprite.h"

using namespace dezaz;

namespace {

constexpr Pixel red = 0xFFFF0000, blue = 0xFF0000FF, black = 0xFF000000;

// For a side of 9, rows 0 to 3 are red and rows 4 to 8 blue.
Bitmap RedOverBlue(int side) {
    Bitmap bitmap(side, side, blue);
    bitmap.DrawOver(Bitmap(side, side / 2, red), 0, 0);
    return bitmap;
}

// Draws with the origin at the bottom left of the device.
template <class Drawing>
Bitmap Painted(RenderDevice& device, Drawing draw) {
    Painter painter(device);
    painter.BeginFrame(Color::Black());
    // The y axis points up: on a device 40 pixels high, a point at y 30 lands at pixel row 10.
    painter.SetState({.toPixels = {{1, 0}, {0, -1}, {0, static_cast<float>(device.Bounds().height)}}});
    draw(painter);
    return device.ReadPixels();
}

int LargestDifference(const Bitmap& one, const Bitmap& other) {
    int largest = 0;
    for (int y = 0; y < one.Height(); ++y) {
        for (int x = 0; x < one.Width(); ++x) {
            // Blue, green and red; alpha is not compared. The other bitmap must be at least as
            // large as the first.
            for (const int shift : {0, 8, 16}) {
                largest =
                    std::max(largest, std::abs(int(one.At(x, y) >> shift & 255) - int(other.At(x, y) >> shift & 255)));
            }
        }
    }
    return largest;
}

const Skin button{.radius = 20,
                  .top = Color::Hex(0xFFE169),
                  .bottom = Color::Hex(0xFF9D1E),
                  .lip = 8,
                  .border = 4,
                  .rim = 0.5f,
                  .gloss = 0.2f,
                  .shadowBlur = 6,
                  .shadowDrop = 4,
                  .shadowColor = Color::Hex(0x808080, 0.5f)};

}  // namespace

TEST(Texture, PixelsThatMadeRoomForOthersAreDecodedAgain) {
    const Texture picture = *Texture::Decode(EncodePng(RedOverBlue(9)));
    const std::weak_ptr<const Bitmap> first = picture.Pixels();
    EXPECT_FALSE(first.expired());

    const std::string large = EncodePng(Bitmap(2048, 2048, red));
    // Each takes 2048 * 2048 * 4 bytes, or 16 MiB, so two fill the budget of 32 MiB and the second
    // pushes the small one out. The limit of 100 ends the loop if nothing ever makes room.
    std::vector<Texture> others;
    while (!first.expired() && others.size() < 100) others.push_back(*Texture::Decode(large));
    EXPECT_TRUE(first.expired());
    EXPECT_EQ(*picture.Pixels(), RedOverBlue(9));
}

TEST(ImageCodec, PngKeepsEveryPixel) {
    Bitmap bitmap = RedOverBlue(9);
    // Colours are held multiplied by alpha but PNG stores them straight, so this red of 128 at
    // alpha 128 goes out as 255 and must come back as 128.
    bitmap.Row(3)[4] = 0x80800000;
    bitmap.Row(3)[5] = 0;
    EXPECT_EQ(*DecodeImage(EncodePng(bitmap)), bitmap);
}

TEST(ImageCodec, RefusesWhatIsNoImageOrClaimsTooMuchMemory) {
    const std::string png = EncodePng(RedOverBlue(64));
    const std::string padding(32, '\0');
    // A PNG has its width and height in bytes 16 to 23. Two cases write 8192 by 8192 and the
    // largest 32-bit numbers there, and the JPEG header claims 61440 by 61440. Strings with zeros
    // inside are given their length, or they would end at the first zero.
    const std::pair<std::string, std::string> cases[] = {
        {"", "no PNG"},
        {"<html><body>The page was not found</body></html>", "no PNG"},
        {png.substr(0, 60), "damaged"},
        {png.substr(0, 16) + std::string("\0\0\x20\0\0\0\x20\0", 8) + png.substr(24), "too large"},
        {png.substr(0, 16) + std::string(8, '\xFF') + png.substr(24), "too large"},
        {std::string("\xFF\xD8\xFF\xC0\0\x11\x08\xF0\0\xF0\0", 11) + padding, "too large"},
        {"RIFF....WEBPVP8X" + std::string(14, '\x7F'), "too large"},
    };
    for (const auto& [bytes, reason] : cases) {
        EXPECT_NE(DecodeImage(bytes).Message().find(reason), std::string::npos) << reason;
    }
}

TEST(Bitmap, ShrinkingLeavesNoDarkFringeAndCroppingStaysInside) {
    Bitmap half(2, 1);
    half.Row(0)[0] = red;
    // Red beside a clear pixel averages to half alpha with full red. Averaging straight colours
    // would halve the red as well, which shows as a dark fringe.
    EXPECT_EQ(Straight(half.Resized(1, 1).At(0, 0)), 0x80FF0000);
    // Only columns 6 and 7 and rows 4 to 7 of the region lie inside the 8 by 8 bitmap.
    EXPECT_EQ(RedOverBlue(8).Cropped({6, 4, 10, 10}), Bitmap(2, 4, blue));
}

TEST(Atlas, EvictsOldPicturesButNeverWhatIsOnScreen) {
    const auto device = MakeSoftwareDevice(8, 8);
    Atlas atlas(*device, 1024 * 1024);
    const PixelRect kept = atlas.Add(TileKey::Of("kept"), Bitmap(100, 100)).area;
    for (int frame = 0; frame < 2000; ++frame) {
        atlas.BeginFrame();
        // Looking the tile up in every frame is what marks it as on screen. The others are added
        // once and not asked for again.
        ASSERT_TRUE(atlas.Find(TileKey::Of("kept")));
        const Tile& added = atlas.Add(TileKey::Of(frame), Bitmap(50 + frame % 300, 20 + frame % 170));
        ASSERT_TRUE(added.area.Intersection(kept).IsEmpty());
    }
    EXPECT_FALSE(atlas.Find(TileKey::Of(0)));
    EXPECT_EQ(atlas.PageCount(), 1u);
}

TEST(Painter, AStretchedSkinLooksLikeOneBakedWhole) {
    const auto device = MakeSoftwareDevice(300, 120);
    // The left and right edges fall on half pixels, at 20.5 and 271.5, where pieces and whole
    // could easily differ.
    const Rect rect{20.5f, 20, 251, 80};
    EXPECT_EQ(Painted(*device, [&](Painter& painter) { painter.DrawSkin(button, rect, {}); }),
              Painted(*device, [&](Painter& painter) { painter.Draw(painter.PictureOf(button, rect), {}); }));
}

// The quarter turn brings the red top half to the left. Half opacity over black gives 0x80, while
// a pixel painted twice along a seam would come out near 0xC0. Column 19 is left out because it
// touches the blue.
TEST(Painter, ATurnedSpriteHasNoSeamAndKeepsToTheClip) {
    const auto device = MakeSoftwareDevice(40, 40);
    const Bitmap picture = Painted(*device, [](Painter& painter) {
        // In pixels of the device, counted from the top and not turned with the state: rows 0 to
        // 29 are painted and row 30 stays black.
        painter.SetClip({0, 0, 40, 30});
        painter.SetState(
            {.toPixels = painter.GetState().toPixels * Affine::From({20, 20}, 90, {1, 1}), .opacity = 0.5f});
        painter.Draw(painter.PictureOf(Sprite(Texture(RedOverBlue(40))), {-20, -20, 40, 40}), {});
    });
    for (int y = 0; y < 30; ++y) {
        for (int x = 0; x < 19; ++x) ASSERT_EQ(picture.At(x, y), 0xFF800000) << x << ", " << y;
    }
    EXPECT_EQ(picture.At(30, 10), 0xFF000080);
    EXPECT_EQ(picture.At(10, 30), black);
}

// The red rim is 2 pixels wide and lies within the borders of 4, so it must still be 2 wide
// afterwards. Stretching the whole sprite would make it about 16 wide at the sides.
TEST(Painter, SlicedSpritesKeepTheirBorders) {
    Bitmap frame(12, 12, red);
    frame.DrawOver(Bitmap(8, 8, blue), 2, 2);
    const Bitmap picture = Painted(*MakeSoftwareDevice(100, 60), [&](Painter& painter) {
        painter.DrawSliced(Sprite(Texture(frame)), {4, 4, 4, 4}, {0, 0, 100, 60}, {});
    });
    EXPECT_EQ(picture.At(50, 1), red);
    EXPECT_EQ(picture.At(50, 2), blue);
    EXPECT_EQ(picture.At(97, 30), blue);
    EXPECT_EQ(picture.At(98, 30), red);
}

TEST(SdlDevice, DrawsWhatTheSoftwareDeviceDraws) {
    const auto draw = [](Painter& painter) {
        painter.Fill({0, 0, 150, 120}, Color::Hex(0x2F7DF2, 0.5f));
        painter.DrawSkin(button, {20, 20, 250, 80}, {});
        painter.SetClip({0, 0, 120, 120});
        painter.Draw(painter.PictureOf(Sprite(Texture(RedOverBlue(40))), {100, 40, 40, 40}, SpriteShape::Circle),
                     {1, 1, 1, 0.5f});
    };
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 300, 120, 32, SDL_PIXELFORMAT_ARGB8888);
    SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(surface);
    // The SDL device is a temporary, gone before its renderer is destroyed. The renderer in turn
    // goes before the surface it draws into.
    EXPECT_LE(LargestDifference(Painted(*MakeSdlDevice(renderer), draw), Painted(*MakeSoftwareDevice(300, 120), draw)),
              6);
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(surface);
}
