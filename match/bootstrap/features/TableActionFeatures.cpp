/*
 * Lists the rows for what players do at the table, two of which depend on feature switches. A
 * switched row is in the table either way and decides only when it is run.
 */
#include "foundation/locator/ServiceLocator.h"
#include "match/board/actions/BottomActionPanelPresenter.h"
#include "match/board/actions/PingingIndicatorPresenter.h"
#include "match/board/actions/PlayerExitPresenter.h"
#include "match/board/emotes/EmotePresenter.h"
#include "match/board/reactions/ChallengePresenters.h"
#include "match/board/reactions/PlayerReactionPresenter.h"
#include "match/bootstrap/FeatureTable.h"
#include "match/panels/chat/MatchChatPanelPresenter.h"
#include "match/panels/notebook/NotebookPresenter.h"
#include "match/scene/MatchFeatureSwitches.h"

namespace dezaz::match {
namespace {

// A presenter that is built only if all its switches are active. Otherwise the row does nothing
// and counts as built, so others must use Find and expect null.
template <class T, class... Switches>
MatchFeature SwitchedPresenter() {
    return {ReadableName(typeid(T)), [](MatchScene& scene) {
                // The switches are asked from left to right, up to the first that is off. For the
                // notebook, an inactive action panel settles it without asking the notebook's own
                // switch.
                if ((foundation::ServiceLocator::Find<Switches>().IsActive() && ...)) scene.Add<T>();
            }};
}

}  // namespace

// What the players do between their turns: reactions, challenges, chat, emotes and the action panel.
MatchFeatures TableActionFeatures() {
    return {
        Presenter<PlayerReactionPresenter>(),
        Presenter<EmotePresenter>(),
        Presenter<PlayerChallengePresenter>(),
        Unregistered<ChallengeRequestPresenter>(),
        SwitchedPresenter<BottomActionPanelPresenter, ButtomActionPanelActivationService>(),
        Presenter<PingingIndicatorPresenter>(),
        SwitchedPresenter<NotebookPresenter, ButtomActionPanelActivationService, NotebookActivationService>(),
        Presenter<MatchChatPanelPresenter>(),
        Presenter<PlayerExitPresenter>(),
    };
}

}  // namespace dezaz::match
