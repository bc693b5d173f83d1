#pragma once

#include <optional>
#include <vector>

#include "engine/base/Signal.h"
#include "match/board/actions/BottomActionDefinitions.h"
#include "match/bootstrap/MatchPresenter.h"

namespace dezaz::match {

class BottomActionPanelView;

// The buttons that other features hang below the footer. The panel opens for the player's own speaking turn; the
// game master has none.
class BottomActionPanelPresenter final : public MatchPresenter {
public:
    explicit BottomActionPanelPresenter(MatchScene& matchScene);

    void Listen(Handlers& handlers) override;

    // A blank id, one that is taken, and a button for an unknown segment are ignored.
    void RegisterSegment(BottomActionSegmentDefinition definition);
    void RegisterButton(const std::string& segmentId, BottomActionButtonDefinition definition);

    // Whether an armed button has taken this tap on a seat. It stays armed.
    bool TryHandleTarget(int playerLogicalId);
    bool IsLocalPlayerTurn() const { return isLocalPlayerTurn_; }

    Signal<bool> LocalPlayerTurnChanged;

private:
    struct Segment {
        BottomActionSegmentDefinition definition;
        std::vector<BottomActionButtonDefinition> buttons;
        bool isEnabled = false;
        bool hasShownTip = false;
    };

    void UpdateTurn(int speaker);
    void HandleEliminations(const std::vector<int>& newlyEliminated);
    void SetEliminatedStateFromRejoin(const std::vector<int>& alreadyDead, const std::vector<int>& newlyEliminated);
    void RefreshAvailability();
    void Refresh(Segment& segment);
    bool IsEliminated() const;
    bool IsAvailable(const BottomActionButtonDefinition& button) const;
    Segment* FindSegment(const std::string& id);

    void OnHandleClicked();
    void OnHeaderClicked(const std::string& segmentId);
    void OnButtonClicked(const BottomActionButtonDefinition& button);
    void OnViewReset();
    void Arm(std::optional<BottomActionButtonDefinition> button);
    void SetExpanded(bool isExpanded, Pace pace);

    Ref<BottomActionPanelView> view_;
    std::vector<Segment> segments_;
    std::optional<BottomActionButtonDefinition> armed_;
    bool isLocalPlayerTurn_ = false;
    // The model learns of a death only when its banner has gone.
    bool isLocalPlayerEliminated_ = false;
    bool isExpanded_ = false;
};

}  // namespace dezaz::match
