/*
 * Switches the clan tab between the page of a member and the suggestions for a player without a
 * clan. Two sources drive it, the UserClanState event and the container's changed signal, both
 * subscribed to on creation. Either can lead to ShowFace, which activates one presenter, sets it
 * up, and opens or closes the chat along with it.
 */
#include "social/clans/pages/ClanPagePresenter.h"

#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "engine/ui/widgets/LoadStateView.h"
#include "social/clanchat/frameworks/ChatFeatureBootstrap.h"
#include "social/clanchat/views/ChatScreenUnityBinder.h"
#include "social/clans/messages/ClanFlows.h"
#include "social/clans/pages/ClanMainPagePresenter.h"
#include "social/clans/pages/SuggestedClansPresenter.h"
#include "social/clans/rules/ClanAnalytics.h"
#include "social/clans/rules/ClanContainer.h"

namespace dezaz::social::clans {

REFLECT(ClanPagePresenter, Base(foundation::SinglePageController), pageState, clanMainPagePresenter,
        suggestedClansPresenter, Operation(Retry))

void ClanPagePresenter::OnCreated() {
    SinglePageController::OnCreated();
    foundation::Events().Register(this);
    Clans().changed.Connect(this, &ClanPagePresenter::OnClanChanged);
}

void ClanPagePresenter::PrepareState(Action onPrepared) {
    isFocused = true;
    foundation::Events().Propagate(ClanMetaTabViewCountsAnalyticsEvent(), this);
    Call(onPrepared);
}

void ClanPagePresenter::OnBeforeStateChange(Action onFinished) {
    isFocused = false;
    Call(onFinished);
}

// It leads to no other page.
void ClanPagePresenter::OnBackButtonPressed() {
    if (auto* chat = Scene::Find<clanchat::ChatScreenUnityBinder>()) chat->HidePanels();
}

void ClanPagePresenter::OnEvent(const foundation::GameEvent& event, Object*) {
    // Event and container have to agree. If the event reports a clan that the container doesn't
    // hold, the suggestions appear, and ShowFace has no missing clan to dereference.
    if (const auto* state = event.As<UserClanState>()) ShowFace(state->DoesUserHaveClan() && Clans().RetrieveClan());
}

void ClanPagePresenter::OnClanChanged() {
    if (!Clans().state.isKnown) return pageState->ShowFailed();
    // Asking to join a clan must not cost the player his place in the list.
    if (Clans().RetrieveClan() || clanMainPagePresenter->GetObject().IsActiveSelf()) ShowFace(Clans().RetrieveClan());
}

// True requires a clan in the container, since it is dereferenced without a further check.
void ClanPagePresenter::ShowFace(bool doesUserHaveClan) {
    pageState->ShowContent();
    clanMainPagePresenter->GetObject().SetActive(doesUserHaveClan);
    suggestedClansPresenter->GetObject().SetActive(!doesUserHaveClan);
    if (doesUserHaveClan) {
        clanMainPagePresenter->Setup(*Clans().RetrieveClan());
        clanchat::ChatFeatureBootstrap::OpenActive();
    } else {
        suggestedClansPresenter->Setup();
        clanchat::ChatFeatureBootstrap::CloseActive();
    }
}

void ClanPagePresenter::Retry() {
    // No follow-up is passed, as the page redraws through OnClanChanged and OnEvent.
    ReloadClanThen({});
}

}  // namespace dezaz::social::clans
