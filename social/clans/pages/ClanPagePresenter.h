/*
 * Declares the clan tab as a page of the navigation and a listener to game events at once. The
 * navigation's overrides keep the focus flag and pass control on through the callback they
 * receive, while events and changes of the clan decide which of the two presenters is visible.
 */
#pragma once

#include "foundation/app/EventManager.h"
#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz {
class LoadStateView;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanMainPagePresenter;
class SuggestedClansPresenter;

// The menu's clan tab, with one face for members and one for everybody else.
class ClanPagePresenter final : public foundation::SinglePageController, public foundation::EventListener {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override;
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

private:
    REFLECTED(ClanPagePresenter)

    void OnCreated() override;
    void OnClanChanged();
    // Needs a clan in the container when the flag is true.
    void ShowFace(bool doesUserHaveClan);
    void Retry();

    Ref<LoadStateView> pageState;
    Ref<ClanMainPagePresenter> clanMainPagePresenter;
    Ref<SuggestedClansPresenter> suggestedClansPresenter;
};

}  // namespace dezaz::social::clans
