#pragma once

#include <functional>
#include <set>

#include "engine/async/Task.h"
#include "engine/base/Result.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::social::clans {

// A list that asks for its next page as its end comes near. An id shows once, and pages of an earlier Show are dropped.
//
//   <PagedList name="clans" row="ClanRow" emptyText="..."/>
//   clans->Show<ClanRowItemPresenter, Clan>(RequestToGetSuggestedClans);
class PagedListView final : public Component {
public:
    template <class Item>
    using PageLoader = std::function<Task<Result<PaginatedData<Item>>>(int page)>;

    // Row is a component with Setup(const Item&). Without a first page it loads that too.
    template <class Row, class Item>
    void Show(PageLoader<Item> load, const std::optional<PaginatedData<Item>>& firstPage = {}) {
        Restart([load](int page) { return LoadEntries<Row, Item>(load(page)); });
        firstPage ? Append(EntriesOf<Row>(*firstPage), 1) : LoadNextPage();
    }
    void Remove(int id);

    // Runs when the first page has nothing; a Show forgets it.
    Action onNothingFound;

private:
    REFLECTED(PagedListView)

    struct Entry {
        int id = 0;
        std::function<void(SceneObject& row)> bind;
    };

    template <class Row, class Item>
    static PaginatedData<Entry> EntriesOf(const PaginatedData<Item>& page) {
        PaginatedData<Entry> entries{.nextPage = page.nextPage};
        for (const Item& item : page.items) {
            entries.items.push_back({item.id, [item](SceneObject& row) { row.GetComponent<Row>()->Setup(item); }});
        }
        return entries;
    }
    template <class Row, class Item>
    static Task<Result<PaginatedData<Entry>>> LoadEntries(Task<Result<PaginatedData<Item>>> loading) {
        const Result<PaginatedData<Item>> page = co_await loading;
        if (!page) co_return page.GetFailure();
        co_return EntriesOf<Row>(*page);
    }

    void Restart(PageLoader<Entry> load);
    void LoadNextPage();
    Task<> LoadPage(int pageNumber);
    void Append(const PaginatedData<Entry>& page, int pageNumber);
    void ShowEntries();

    Ref<RecyclingListView> list;
    Ref<LoadStateView> state;
    PageLoader<Entry> load_;
    std::vector<Entry> entries_;
    std::set<int> seenIds_;
    std::optional<int> nextPage_;
    int showNumber_ = 0;
    bool isLoading_ = false;
};

}  // namespace dezaz::social::clans
