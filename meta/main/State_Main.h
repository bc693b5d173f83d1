/*
 * Declares the home page, which starts the menu's requests, listens to the game's events and leads
 * the player into a match. Start does the opening work in a fixed order and pauses while a rejoin
 * is tried. A press of the play button passes through OnRequestToFindMatchButtonPressed,
 * RequestToFindMatch and JoinMatchMaking, and each may stop to ask a question or hand over to the
 * next. The matches themselves go through the one MatchEntry the page owns.
 */
#pragma once

#include <memory>
#include <string>

#include "engine/async/Task.h"
#include "engine/templates/Template.h"
#include "foundation/app/EventManager.h"
#include "foundation/ui/navigation/SinglePageController.h"
#include "meta/matchentry/MatchEntry.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::classic {
class XpPresentation;
class XpProgressionPresenter;
}  // namespace dezaz::classic

namespace dezaz::meta {

class MatchEntryDiscountCountdownTimer;

// The main menu's home page. A new one starts each time the menu is loaded.
class State_Main final : public foundation::SinglePageController, public foundation::EventListener {
public:
    void PrepareState(Action onPrepared) override;
    void OnBeforeStateChange(Action onFinished) override;
    void OnBackButtonPressed() override { PromptExitApplication(); }
    void OnEvent(const foundation::GameEvent& event, Object* sender) override;

    // Gives out the page's own entry, so that callers share its rejoin state.
    MatchEntry& Entry() { return entry_; }
    void JoinAsSpectator(const std::string& matchId, Action onEnded = {}) {
        entry_.Rejoin().JoinAsSpectator(matchId, std::move(onEnded));
    }

    void OnRequestToFindMatchButtonPressed();
    void OnCreateFriendlyMatchButtonPressed() { MatchEntry::CreateFriendlyMatch(); }
    void OnFreeRewardIconPressed();
    void OnReferralIconPressed();
    void OnSpecialOfferIconPressed();
    void OnLuckywheelIconPressed();
    void OnHiddenLogoutButtonPressed();
    void PromptExitApplication();

private:
    REFLECTED(State_Main)

    void OnCreated() override;
    // Does not wait for the coroutine, which may still be rejoining when this returns.
    void OnStart() override { Start(); }
    Task<> Start();
    void StartNextMatchOrShowNewOffer();
    void RequestLiveNotifications();
    void UpdateShopBadge();
    Routine ShowReceivedGift();

    // State_MainPlay.cpp
    void SetupPlayButton();
    void ShowPrice(int price);
    void SetupDiscountRibbon();
    void UpdatePriceBadge();
    void RequestToFindMatch();
    void JoinMatchMaking();

    // State_MainIcons.cpp
    void SetupLiveOpsButtons();
    void CreateSideIcons();
    void CreateSpecialOfferIcon();
    void ClaimReferralReward();
    void SetupXpBar();

    // Both may be absent; the badge is then left alone.
    Ref<SceneObject> shopBadgeNotificationObject;
    Ref<Label> shopBadgeNotificationValue;
    Ref<Button> newMatchButtonGameObject;
    Ref<Label> startMatchButtonCost;
    Ref<SceneObject> discountRibbonContainer;
    Ref<Label> discountRibbonPercentLabel;
    Ref<MatchEntryDiscountCountdownTimer> discountRibbonTimer;
    Ref<SceneObject> friendlyMatchButton;
    Ref<SceneObject> leftSideIconsParent, rightSideIconsParent, sideIconsParent, progress;
    Template liveOpsButtonPrefab, freeRewardIconPrefab, referralIconPrefab, specialOfferIconPrefab;
    Template sponsoredOfferIconPrefab;
    Ref<classic::XpPresentation> xpPresentation;

    MatchEntry entry_;
    // Empty until an offer's icon is made, so test it before use.
    Ref<Button> specialOfferIcon;
    // The current wait for a gift. It is stopped before a new one starts.
    RoutineHandle giftCoroutine;
    // Hides the shop's badge while true, whatever the count.
    bool isShopPageOpened = false;
    int ebCounter = 0;
    // Null until the request for the user's data has ended, and for good if the experience system
    // is off.
    std::shared_ptr<classic::XpProgressionPresenter> _xpProgressionPresenter;
};

}  // namespace dezaz::meta
