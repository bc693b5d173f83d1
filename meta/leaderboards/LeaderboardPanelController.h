#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "meta/leaderboards/api/LeaderboardRecords.h"

namespace dezaz {
class LoadStateView;
}

namespace dezaz::meta {

class BoardTab;
class LeaderboardContentPerTypeController;
class LeaderboardTabsManager;

// The tabs of the boards, and the view of each.
class LeaderboardPanelController final : public Component {
public:
    // Daily last, as the tabs stand from the left. Events' boards and a second board of a kind are left out.
    static std::vector<LeaderboardType> SortLeaderboardTypesList(const std::vector<LeaderboardType>& types);

    void GetLeaderboardTypes();
    void GetFailedLeaderboardTypes();
    void LeaderboardTypeTabDisableAllUI();
    void OnInformationButtonPressed() const;

private:
    REFLECTED(LeaderboardPanelController)

    struct Board {
        Ref<BoardTab> tab;
        Ref<LeaderboardContentPerTypeController> content;
    };

    void InstantiateLeaderboardTypes(const std::vector<LeaderboardType>& types);
    Board CreateBoard(const LeaderboardType& type);
    void GetLeaderboardData(const Board& board);

    Ref<LeaderboardTabsManager> leaderboardTabsManager;
    Ref<SceneObject> leaderboardTabParent, contentParent, retryBoards;
    Ref<LoadStateView> noBoards;
    Template leaderboardTab, leaderboardTabContent;
    std::vector<Board> boards_;
};

}  // namespace dezaz::meta
