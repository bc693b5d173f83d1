/*
 * Packs pictures into square pages that are cut into shelves, and shelves into columns. In each
 * frame BeginFrame comes first, then Find for a picture and Add when it is not there; both stamp
 * the entry with the frame. BeginFrame evicts before it advances the number, so pictures used in
 * the frame just ended stay. Entries point to shelves and shelves to pages by list iterators,
 * which hold while other elements come and go.
 */
#include "engine/gfx/Atlas.h"

namespace dezaz {
namespace {

// Both limits apply without the gutter. With it, and rounded up to a shelf height, a side reaches
// 1216 at most and so fits an empty page. OpenShelf relies on this, as it would otherwise add
// pages forever.
constexpr int largestSharedSide = 1200;
constexpr int largestSharedArea = 512 * 512;

// Repeats the outermost pixels once, so that filtering at a tile's edge never reaches a neighbour.
Bitmap WithGutter(const Bitmap& bitmap) {
    Bitmap result(bitmap.Width() + 2, bitmap.Height() + 2);
    for (int y = 0; y < result.Height(); ++y) {
        // For a height of 3, the five rows are copied from 0, 0, 1, 2 and 2. The bitmap must not
        // be empty, which Add ensures.
        const Pixel* source = bitmap.Row(std::clamp(y - 1, 0, bitmap.Height() - 1));
        Pixel* target = result.Row(y);
        target[0] = source[0];
        std::copy_n(source, bitmap.Width(), target + 1);
        target[bitmap.Width() + 1] = source[bitmap.Width() - 1];
    }
    return result;
}

}  // namespace

std::optional<int> Atlas::FreeSpans::Take(int length) {
    // Takes the first stretch that is long enough. The pair is copied, because start is still
    // needed after its element is erased. Taking 100 from {0: 2048} returns 0 and leaves {100:
    // 1948}.
    for (const auto [start, available] : lengths_) {
        if (available < length) continue;
        lengths_.erase(start);
        if (available > length) lengths_[start + length] = available - length;
        return start;
    }
    return std::nullopt;
}

void Atlas::FreeSpans::Release(int start, int length) {
    // Joins the stretch with its free neighbours, or IsAllFree would never be true again. With {0:
    // 10, 30: 20}, releasing 20 at 10 first absorbs the one at 30 and then merges into the one at
    // 0, giving {0: 50}.
    if (const auto next = lengths_.extract(start + length)) length += next.mapped();
    const auto span = lengths_.emplace(start, length).first;
    if (span == lengths_.begin()) return;
    if (auto& [previousStart, previousLength] = *std::prev(span); previousStart + previousLength == start) {
        previousLength += length;
        lengths_.erase(span);
    }
}

Atlas::Atlas(RenderDevice& device, int64_t pixelBudget) : device_(device), pixelBudget_(pixelBudget) {}

void Atlas::BeginFrame() {
    if (pixelCount_ > pixelBudget_) EvictOldest();
    ++frame_;
}

const Tile* Atlas::Find(TileKey key) {
    const auto found = entries_.find(key.Value());
    if (found == entries_.end()) return nullptr;
    found->second.lastFrame = frame_;
    return &found->second.tile;
}

// Expects a key that Find does not know, since emplace keeps an existing entry.
const Tile& Atlas::Add(TileKey key, Bitmap bitmap) {
    // An empty picture is kept as a single pixel, so the next Find succeeds.
    if (bitmap.IsEmpty()) return Add(key, Bitmap(1, 1));
    Entry entry{.lastFrame = frame_};
    const int area = bitmap.Width() * bitmap.Height();
    if (std::max(bitmap.Width(), bitmap.Height()) > largestSharedSide || area > largestSharedArea) {
        entry.tile.area = bitmap.Bounds();
        entry.ownPage = device_.PageOf(std::move(bitmap));
        entry.tile.page = entry.ownPage.get();
    } else {
        PlaceOnShelf(entry, WithGutter(bitmap));
    }
    pixelCount_ += area;
    return entries_.emplace(key.Value(), std::move(entry)).first->second.tile;
}

void Atlas::PlaceOnShelf(Entry& entry, const Bitmap& bitmap) {
    // Few distinct heights let a freed place be taken by another picture.
    const int heightStep = bitmap.Height() <= 128 ? 8 : 32;
    // Rounds up to the step: 102 becomes 104, and 200 becomes 224.
    const int height = (bitmap.Height() + heightStep - 1) / heightStep * heightStep;
    std::optional<int> x;
    for (entry.shelf = shelves_.begin(); entry.shelf != shelves_.end(); ++entry.shelf) {
        // The height is compared first because Take already claims the columns.
        if (entry.shelf->height == height && (x = entry.shelf->columns.Take(bitmap.Width()))) break;
    }
    if (!x) {
        entry.shelf = OpenShelf(height);
        x = entry.shelf->columns.Take(bitmap.Width());
    }
    DevicePage& page = *entry.shelf->page->pixels;
    page.Upload(bitmap, *x, entry.shelf->y);
    // The tile leaves out the gutter, and Release adds it again to return the full width.
    entry.tile = {&page, {*x + 1, entry.shelf->y + 1, bitmap.Width() - 2, bitmap.Height() - 2}};
}

std::list<Atlas::Shelf>::iterator Atlas::OpenShelf(int height) {
    for (auto page = pages_.begin();; ++page) {
        if (page == pages_.end()) page = pages_.insert(page, Page{device_.CreatePage(pageSide, pageSide)});
        if (const auto y = page->rows.Take(height)) return shelves_.insert(shelves_.end(), Shelf{page, *y, height});
    }
}

// Goes down to half the budget, so that the sorting is paid for rarely.
void Atlas::EvictOldest() {
    std::vector<std::pair<uint64_t, uint64_t>> keysByAge;
    for (const auto& [key, entry] : entries_) {
        // Pictures of the current frame are no candidates, even if the count then stays above the
        // budget.
        if (entry.lastFrame < frame_) keysByAge.emplace_back(entry.lastFrame, key);
    }
    std::sort(keysByAge.begin(), keysByAge.end());
    for (const auto& [lastFrame, key] : keysByAge) {
        if (pixelCount_ <= pixelBudget_ / 2) break;
        Release(entries_.extract(key).mapped());
    }
}

void Atlas::Release(Entry& entry) {
    const PixelRect& area = entry.tile.area;
    pixelCount_ -= area.width * area.height;
    if (entry.ownPage) return;
    entry.shelf->columns.Release(area.x - 1, area.width + 2);
    if (!entry.shelf->columns.IsAllFree()) return;
    // Copied before the shelf that holds it is erased. A page goes only when all its rows are
    // free, so no shelf still points to it.
    const auto page = entry.shelf->page;
    page->rows.Release(entry.shelf->y, entry.shelf->height);
    shelves_.erase(entry.shelf);
    if (page->rows.IsAllFree()) pages_.erase(page);
}

}  // namespace dezaz
