#pragma once

#include <list>
#include <map>
#include <optional>
#include <unordered_map>

#include "engine/gfx/RenderDevice.h"
#include "engine/gfx/TileKey.h"

namespace dezaz {

// A baked picture on the device. It stays valid until the frame ends.
struct Tile {
    const DevicePage* page = nullptr;
    PixelRect area;
};

// Keeps baked pictures on a few large pages, so that a screen takes few draw calls. Once the pictures outgrow
// the budget, those that were drawn longest ago make room; what is on screen is never evicted.
class Atlas {
public:
    static constexpr int pageSide = 2048;

    explicit Atlas(RenderDevice& device, int64_t pixelBudget = 4 * pageSide * pageSide);

    void BeginFrame();
    const Tile* Find(TileKey key);
    const Tile& Add(TileKey key, Bitmap bitmap);

    size_t PageCount() const { return pages_.size(); }

private:
    // The free stretches of a line: of a page's height, or of a shelf's width.
    class FreeSpans {
    public:
        std::optional<int> Take(int length);
        void Release(int start, int length);
        bool IsAllFree() const { return lengths_.size() == 1 && lengths_.begin()->second == pageSide; }

    private:
        std::map<int, int> lengths_{{0, pageSide}};
    };

    struct Page {
        std::unique_ptr<DevicePage> pixels;
        FreeSpans rows;
    };

    struct Shelf {
        std::list<Page>::iterator page;
        int y = 0, height = 0;
        FreeSpans columns;
    };

    struct Entry {
        Tile tile;
        uint64_t lastFrame = 0;
        // A picture too large to share a page has its own, and no shelf.
        std::unique_ptr<DevicePage> ownPage;
        std::list<Shelf>::iterator shelf;
    };

    void PlaceOnShelf(Entry& entry, const Bitmap& bitmap);
    std::list<Shelf>::iterator OpenShelf(int height);
    void EvictOldest();
    void Release(Entry& entry);

    RenderDevice& device_;
    int64_t pixelBudget_;
    int64_t pixelCount_ = 0;
    uint64_t frame_ = 0;
    std::list<Page> pages_;
    std::list<Shelf> shelves_;
    std::unordered_map<uint64_t, Entry> entries_;
};

}  // namespace dezaz
