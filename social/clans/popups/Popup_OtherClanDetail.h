#pragma once

#include "engine/async/Task.h"
#include "foundation/ui/BasePopup.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Label;
}  // namespace dezaz

namespace dezaz::social::clans {

class ClanDetailPresentation;

// A clan that the player may join, or ask to.
class Popup_OtherClanDetail final : public foundation::BasePopup {
public:
    // Loads the clan behind the overlay; nothing opens if the asker is gone by then.
    static Task<> OpenFor(Ref<Object> asker, int clanId);

private:
    REFLECTED(Popup_OtherClanDetail)

    void Setup(const Clan& clan);
    void Join();
    void OpenReportPopup();

    Ref<ClanDetailPresentation> detail;
    Ref<Button> joinButton;
    Ref<Label> joinText, closedNotice;
    int clanId_ = 0;
    ClanMemberAdditionPolicy policy_ = ClanMemberAdditionPolicy::CloseToJoinPolicy;
};

}  // namespace dezaz::social::clans
