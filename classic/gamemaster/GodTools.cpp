// What the buttons of the game master's panel do, and the players' ways to judge him.
#include "classic/gamemaster/GodTools.h"

#include "classic/commands/OnlineGamePlayStrategy.h"
#include "classic/gamemaster/GodRatingPopups.h"
#include "classic/gamemaster/Popup_Approval.h"
#include "classic/gamemaster/Popup_GodActNotice.h"
#include "classic/model/GameModel.h"
#include "data/assets/widgets/HoldButtonComponent.h"
#include "engine/base/Lists.h"
#include "engine/reflect/Reflect.h"
#include "engine/scene/Scene.h"
#include "foundation/ui/GeneralPurposePopupAndStateManager.h"
#include "foundation/ui/toast/ToastController.h"
#include "social/composition/api/ComponentAbstract.h"

namespace dezaz::classic {

namespace {

namespace Ids = social::Identifiers;
using foundation::Popups;
using social::Container;
using social::Fresh;
using social::Variants;

// Base of the services that act on the game: an exception handed to HandleException ends as the
// general failure toast, without its own text. RateService derives from ServiceAbstract directly
// and does not get this.
class GodToolService : public social::ServiceAbstract<> {
    void HandleException(const std::exception&) override { foundation::Toast(foundation::operationFailedText); }
};

// Returns the notice to show instead of acting, or empty when the action may go ahead. Both kinds
// of kick share one check, so with CanGodUseKickAbility false an EndOfNightKick yields KickLimit
// just as an InstantKick does. Warnings, muting and skipping fall through to the empty result; a
// new limited action needs a line here.
std::optional<GodNotice> LimitReached(const OnlineGamePlayStrategy& strategy, GodAction action) {
    const bool isKick = action == GodAction::InstantKick || action == GodAction::EndOfNightKick;
    if (isKick && !strategy.CanGodUseKickAbility()) return GodNotice::KickLimit;
    if (action == GodAction::VotePermission && !strategy.CanGodTakeVotePermission())
        return GodNotice::VotePermissionLimit;
    return {};
}

// Tests the limit first and asks for confirmation only if it passes. Nothing is sent from here:
// Popup_Approval sends the action after a yes.
template <GodAction action>
class ApprovalService final : public GodToolService {
    void Operation() override {
        GameModel& model = *GameModel::Instance();
        if (const std::optional<GodNotice> limit = LimitReached(model.Strategy(), action))
            return Popup_GodActNotice::Show(*limit);
        // With a null popup there is nobody to confirm, so the action is dropped.
        if (auto* popup = Popups().OpenPopup<Popup_Approval>()) popup->Setup(model, action);
    }
};

// Goes without an approval popup and sends SpeakPermission at once, with the game master's own id
// as the target.
class SpeakPermission_GodService final : public GodToolService {
    void Operation() override {
        GameModel& model = *GameModel::Instance();
        const int god = model.playerController.GetGodId();
        // Being in the queue already turns the same press into a withdrawal. That has to work even
        // when no challenge is left, so the limit is tested only for a new request.
        const bool isWithdrawing = Contains(model.playerController.InQueuePlayerList, god);
        if (isWithdrawing || model.Strategy().CanGodChallenge())
            return model.Strategy().HandleSendingGodAction(GodAction::SpeakPermission, god);
        // The button changes its look after it has called here.
        auto* button = Scene::Find<data::HoldButtonComponent>();
        // An immediate reset would be overwritten by that change; the zero delay moves it behind
        // the current call.
        if (button) button->RunAfter(0, [button] { button->ResetButton(); });
        Popup_GodActNotice::Show(GodNotice::SpeakPermissionLimit);
    }
};

template <class Popup>
class RateService final : public social::ServiceAbstract<RateDto> {
    void Operation() override {
        [[maybe_unused]] Popup* popup = Popups().OpenPopup<Popup>();
        // The branch has to be dropped at compile time, because the other two popups declare no
        // Setup with a name and a number. For them popup is then unused, hence the attribute.
        if constexpr (std::is_same_v<Popup, Popup_GodActScore>) {
            if (popup) popup->Setup(dto.ActName, dto.TargetId);
        }
    }
};

const Variants warningVariants(Container::Gameplay, "Warning",
                               {Fresh<ApprovalService<GodAction::PublicWarning>>(Ids::Warning::Public),
                                Fresh<ApprovalService<GodAction::PrivateWarning>>(Ids::Warning::Private)});
const Variants kickVariants(Container::Gameplay, "Kick",
                            {Fresh<ApprovalService<GodAction::InstantKick>>(Ids::Kick::Instant),
                             Fresh<ApprovalService<GodAction::EndOfNightKick>>(Ids::Kick::EndOfNight)});
const Variants silentVariants(Container::Gameplay, "Silent",
                              {Fresh<ApprovalService<GodAction::MutePlayer>>(Ids::Silent::Silent)});
const Variants skipVariants(Container::Gameplay, "Skip",
                            {Fresh<ApprovalService<GodAction::SkipSpeakTurn>>(Ids::Skip::Player)});
const Variants voteVariants(Container::Gameplay, "VotePermission",
                            {Fresh<ApprovalService<GodAction::VotePermission>>(Ids::VotePermission::VotePermission)});
const Variants speakVariants(Container::Gameplay, "SpeakPermission",
                             {Fresh<SpeakPermission_GodService>(Ids::SpeakPermission::SpeakPermission)});
const Variants rateVariants(Container::Gameplay, "Rate",
                            {Fresh<RateService<Popup_GodReport>>(Ids::Rate::GodReport),
                             Fresh<RateService<Popup_GodActScore>>(Ids::Rate::GodActScore),
                             Fresh<RateService<Popup_GodOverallScore>>(Ids::Rate::GodOverallScore)});

// Buttons name the variant:  <Button with="KickComponent" onClick="Run(Instant)"/>
#define GAMEPLAY_ACTION(Name, ...)                                                                   \
    struct Name##Component final : social::ComponentAbstract<Ids::Name __VA_OPT__(, ) __VA_ARGS__> { \
        void Run(const std::string& variant) {                                                       \
            ExecuteAs(variant);                                                                      \
        }                                                                                            \
    };                                                                                               \
    REFLECT(Name##Component, Base(Component), Operation(Run))

// Each use declares a component named after its first argument, such as WarningComponent, whose
// Run passes the variant on. Rate alone adds a second argument, and __VA_OPT__ puts in the comma
// only then.
GAMEPLAY_ACTION(Warning)
GAMEPLAY_ACTION(Kick)
GAMEPLAY_ACTION(Silent)
GAMEPLAY_ACTION(Skip)
GAMEPLAY_ACTION(VotePermission)
GAMEPLAY_ACTION(SpeakPermission)
GAMEPLAY_ACTION(Rate, RateDto)
#undef GAMEPLAY_ACTION

}  // namespace

// The act matters for GodActScore, whose popup is set up with its name and seat; the other two
// kinds ignore it and can leave it at the default. The string must stay equal to the name given to
// rateVariants.
void RateGod(social::Identifiers::Rate kind, RateDto act) {
    social::Facade::Of("Rate")->Find(kind)->Execute({.Dto = std::move(act)});
}

}  // namespace dezaz::classic
