#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Action.h"

namespace dezaz::social {

// One page of a list that the backend numbers from 1.
template <class Item>
struct Page {
    bool IsLast() const { return Next.empty() || Results.empty(); }

    // Of the whole list.
    int Count = 0;
    std::string Next;
    std::vector<Item> Results;
};

template <class Item>
using PageSource = std::function<void(int page, Callback<const Page<Item>&> onPage, Action onFail)>;

// Asks for one page after the other. After a failure nothing of the earlier ones is handed over.
template <class Item>
void ReadAllPages(PageSource<Item> source, Callback<const std::vector<Item>&> onComplete, Action onFail, int page = 1,
                  std::vector<Item> gathered = {}) {
    const auto onPage = [=](const Page<Item>& answer) mutable {
        gathered.insert(gathered.end(), answer.Results.begin(), answer.Results.end());
        if (answer.IsLast()) return Call(onComplete, gathered);
        ReadAllPages(source, onComplete, onFail, page + 1, std::move(gathered));
    };
    source(page, onPage, onFail);
}

}  // namespace dezaz::social
