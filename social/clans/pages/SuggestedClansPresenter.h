#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class TextInput;
}  // namespace dezaz

namespace dezaz::social::clans {

class PagedListView;

// The clan page of a player without a clan: suggestions, a search, and the way to found one.
class SuggestedClansPresenter final : public Component {
public:
    void Setup();

private:
    REFLECTED(SuggestedClansPresenter)

    void SearchClan();
    void OnQueryChanged(const std::string& text);
    void ShowSuggestions();
    void OpenCreateClanPopup();

    Ref<TextInput> clanQuery;
    Ref<PagedListView> clanList;
    bool isSearched_ = false;
};

class ClanRowItemPresenter final : public Component {
public:
    void Setup(const Clan& clan);

private:
    REFLECTED(ClanRowItemPresenter)

    void OpenDetail();

    int clanId_ = 0;
};

}  // namespace dezaz::social::clans
