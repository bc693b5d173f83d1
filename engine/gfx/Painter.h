#pragma once

#include <chrono>

#include "engine/gfx/Atlas.h"
#include "engine/gfx/Filter.h"
#include "engine/gfx/Padding.h"

namespace dezaz {

class Sprite;
struct Skin;

// A tile and the local rectangle that it covers.
struct Picture {
    const Tile* tile = nullptr;
    Rect rect;
};

// `source` runs from (0, 0) at the bottom left of the picture to (1, 1).
struct MeshVertex {
    Vec2 position;
    Vec2 source;
    Color color;
};

struct Mesh {
    std::vector<MeshVertex> vertices;
    std::vector<int> indices;

    // Joins a grid of vertices, stored column by column from `first` on, with triangles.
    void JoinGrid(int first, int columns, int rows);
};

enum class SpriteShape { Whole, Circle };

// Draws in the local space of a widget (design units, y upwards). Pictures are baked at the size they have on the
// screen and put on whole pixels, which keeps them sharp and lets the software device simply copy them.
class Painter {
public:
    struct State {
        Affine toPixels;
        float opacity = 1;
        Filter filter;
        // The pixels of a unit where no widget is scaled.
        float restingScale = 1;
        // Replaces the colour of all that is drawn; outlines use it with a silhouette filter.
        std::optional<Color> paint;
    };

    explicit Painter(RenderDevice& device) : device_(device), atlas_(device) {}

    void BeginFrame(const Color& background);
    const State& GetState() const { return state_; }
    void SetState(const State& state);
    void SetClip(const PixelRect& clip);

    // Pixels a unit to bake at. It follows the widget's scale in coarse steps only, so a scale tween bakes little.
    float BakeScale() const { return bakeScale_; }
    // The part of the local space that can show.
    Rect VisibleRect() const;

    // Calls `bake` for a Bitmap only when the atlas does not hold the key.
    template <class Baker>
    const Tile& Cached(TileKey key, const Baker& bake) {
        key = state_.filter.AddedTo(key);
        const Tile* tile = atlas_.Find(key);
        if (tile) return *tile;
        const auto start = std::chrono::steady_clock::now();
        const Tile& baked = AddFiltered(key, bake());
        bakingTime_ += std::chrono::steady_clock::now() - start;
        return baked;
    }
    // Since BeginFrame.
    double BakingSeconds() const { return bakingTime_.count(); }
    Picture PictureOf(const Sprite& sprite, const Rect& rect, SpriteShape shape = SpriteShape::Whole);
    Picture PictureOf(const Skin& skin, const Rect& rect);

    void Fill(const Rect& rect, const Color& color);
    void Draw(const Picture& picture, const Color& color);
    // Only what lies inside `window`.
    void Draw(const Picture& picture, const Rect& window, const Color& color);
    void DrawSkin(const Skin& skin, const Rect& rect, const Color& color);
    // The borders, in pixels of the sprite, keep their size while the middle stretches.
    void DrawSliced(const Sprite& sprite, const Padding& borders, const Rect& rect, const Color& color);
    // Without a tile the mesh shows its plain colours.
    void DrawMesh(const Tile* tile, const Mesh& mesh);

private:
    const Tile& AddFiltered(TileKey key, Bitmap bitmap);
    int ToBakedPixels(float length) const;
    Pixel TintFor(const Color& color) const;
    Affine Placement(const Rect& rect, int width, int height) const;
    void DrawPiece(const Tile* tile, const Affine& placement, const Rect& source, const Rect& target, Pixel tint);

    RenderDevice& device_;
    Atlas atlas_;
    State state_;
    PixelRect clip_;
    float bakeScale_ = 1;
    std::chrono::duration<double> bakingTime_{0};
    std::vector<DeviceVertex> vertices_;
};

}  // namespace dezaz
