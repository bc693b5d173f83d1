/*
 * Declares the popup over one shared session. Setup has to come first, as collecting and copying
 * read the session that it stores.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/ui/BasePopup.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::meta::ecosystem {

class OmvexaTooltip;
struct OmvexaSession;

// The player's own id, the maker's other games, and what they have paid.
class Popup_Omvexa final : public foundation::BasePopup {
public:
    void Setup(std::shared_ptr<OmvexaSession> session);
    Task<> OnCollect();
    void OnCopy();
    // Does nothing while a claim is running.
    void Back() override;

private:
    REFLECTED(Popup_Omvexa)

    void ShowPendingRewards();

    Ref<Label> titleText, introText, selfIdLabelText, selfIdValueText, footerText;
    Ref<SceneObject> prizeSummaryRoot, prizeEntriesContainer, rowsContainer, noGames, copyButton;
    // The first takes its text and hold time from the config; the second keeps its template's and
    // is shown by OnCopy.
    Ref<OmvexaTooltip> popupTooltip, copiedFeedback;
    Template gameRowTemplate, prizeEntryTemplate;
    // Null until Setup.
    std::shared_ptr<OmvexaSession> session_;
    bool isCollecting_ = false;
};

}  // namespace dezaz::meta::ecosystem
