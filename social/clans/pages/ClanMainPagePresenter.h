#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/ClanAction.h"

namespace dezaz {
class Badge;
class CanvasGroup;
class Label;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanPresenter;
class PagedListView;

// The clan page of a member: the clan's card, how its tag stands, and its chat or its history.
class ClanMainPagePresenter final : public Component {
public:
    void Setup(const Clan& clan);

private:
    REFLECTED(ClanMainPagePresenter)

    void ShowTagState(bool isLeader);
    void ShowHistory(bool isShown);
    void OpenManageClanPopup();
    void OpenEditClanPopup();
    void OpenTagManagement();
    void OnClickTagInfo();

    Ref<ClanPresenter> profile;
    Ref<SceneObject> settingsButton, tagButton, activeTagSection, tagWarningSection, tagStateButton;
    Ref<Label> tagStateMessage, tagStateTime, tagStateButtonText;
    Ref<Badge> requestsBadge;
    Ref<PagedListView> history;
    Ref<CanvasGroup> chat, historySection;
};

// One line of the history.
class ClanActionPresentation final : public Component {
public:
    void Setup(const ClanAction& action);

private:
    REFLECTED(ClanActionPresentation)

    Ref<Label> actionText;
};

}  // namespace dezaz::social::clans
