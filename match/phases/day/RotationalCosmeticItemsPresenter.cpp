/*
 * Shows the table items in front of the players and swaps them with each day's announcement. The
 * swap hides the old items together, then loads and shows the ones chosen by day number.
 * rotationCount_ lets a newer day stop an older swap, and the first showing too.
 */
#include "match/phases/day/RotationalCosmeticItemsPresenter.h"

#include "engine/async/Tasks.h"
#include "match/board/seats/Cosmetics.h"
#include "match/board/seats/SeatFurniture.h"
#include "match/board/seats/Seats.h"

namespace dezaz::match {

void RotationalCosmeticItemsPresenter::Listen(Handlers& handlers) {
    handlers.Both<DayAnnouncementResponse>(&RotationalCosmeticItemsPresenter::UpdatePlayersTableItems);
}

Task<> RotationalCosmeticItemsPresenter::ShowFirstItems(Pace pace) {
    for (int id : Table().All()) {
        // Once a day has begun its swap, the first items would come too late and cover the day's
        // own.
        if (rotationCount_ > 0) co_return;
        const Task<> shown = Table().ShowTableItem(id);
        if (pace == Pace::Live) co_await shown;
    }
}

Task<> RotationalCosmeticItemsPresenter::UpdatePlayersTableItems(DayAnnouncementResponse day) {
    const int rotation = ++rotationCount_;
    const std::vector<Item> items = ItemsOfDay(day.Day);
    std::vector<Task<>> hidings;
    for (const Item& item : items) hidings.push_back(item.view->HideWithAnimation());
    co_await WhenAll(std::move(hidings));
    // A newer day came while the items were hiding, and it will show its own.
    if (rotation != rotationCount_) co_return;
    for (const Item& item : items) {
        LoadCosmetic(scene.Assets<TableItemAssetContainer>(), item.url, item.view, &TableItemView::SetItem);
        item.view->ShowWithAnimation();
    }
}

auto RotationalCosmeticItemsPresenter::ItemsOfDay(int dayNumber) const -> std::vector<Item> {
    std::vector<Item> items;
    for (const auto& [id, cosmetics] : Model().Read<PlayersDecorativeItemsAttribute>().PlayersDecorativeItems) {
        const auto owned = cosmetics.find(CosmeticItemsType::TableItem);
        if (id == Table().GameMaster() || owned == cosmetics.end() || owned->second.empty()) continue;
        // Wraps round the owned items: with three of them, day 2 gives entry 2, day 3 gives 0 and
        // day 4 gives 1. A negative day counts as 0, and empty lists are skipped above, so the
        // division is never by zero.
        const size_t entry = static_cast<size_t>(std::max(dayNumber, 0)) % owned->second.size();
        std::string url = CosmeticUrl(Model(), id, CosmeticItemsType::TableItem, entry);
        if (url.empty()) continue;
        if (auto* view = scene.Get<PlayerTableItemViewFactory>().GetOrCreateView<TableItemView>(id)) {
            items.push_back({view, std::move(url)});
        }
    }
    return items;
}

}  // namespace dezaz::match
