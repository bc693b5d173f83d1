#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"
#include "meta/spectating/RevuzUvItemDto.h"

namespace dezaz {
class LoadStateView;
class RecyclingListView;
}  // namespace dezaz

namespace dezaz::meta {

struct RevuzUvGetMatchsResponse;

// The running matches, random ones and those of groups, page by page.
class Popup_RevuzUv final : public foundation::BasePopup {
public:
    // In place of the list that is shown.
    void ShowMatches(std::vector<RevuzUvItemDto> matches);

private:
    REFLECTED(Popup_RevuzUv)

    void OnStart() override;
    void OnSelectorBar(bool showsGroups);
    void LoadNextPage();
    // Without a path, the first page. onEnded runs also when the load has been overtaken.
    Task<> RevuzUvGetMatchs(std::string pagePath, Action onEnded = {});
    void Append(const RevuzUvGetMatchsResponse& page);
    void RemoveEndedMatch(const std::string& gameId);

    Ref<RecyclingListView> list;
    Ref<LoadStateView> state;
    Ref<SceneObject> nextPageMark;

    revuzUvApiType kind_ = revuzUvApiType::Random_Top;
    std::vector<RevuzUvItemDto> matches_;
    // Empty after the last page.
    std::string nextPage_;
    // An answer to an earlier load has been overtaken.
    int loadNumber_ = 0;
    bool isLoading_ = false;
};

}  // namespace dezaz::meta
