/*
 * Handles the abilities that need one target through a single path, so that a new one takes little
 * more than an entry in Listen. Offer ties a prompt type to the request that answers it and to an
 * Ability describing popup, mark, states and sounds. When the prompt arrives, Show opens it
 * through TargetPrompt. The chosen seat comes back to the callback made in Offer, which sends the
 * request and has Acknowledge update the header.
 */
#include "match/roles/abilities/TargetedAbilitiesPresenter.h"

#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"

namespace dezaz::match {
namespace {

// The members of the prompt type decide at compile time which branch exists. A type with neither
// pair of names gives no value, and Show then falls back to the window of the night part.
std::optional<PopupWindow> OwnWindowOf(const auto& prompt) {
    if constexpr (requires { prompt.EndTime; }) return PopupWindow{prompt.StartTime, prompt.EndTime};
    if constexpr (requires { prompt.End; }) return PopupWindow{prompt.Start, prompt.End};
    return {};
}

// Takes any response through its base class. For a prompt type with an overload of its own, that
// overload is the closer match and wins.
GameplayPopupIdentifier PopupFor(const Response&, GameplayPopupIdentifier usual) {
    return usual;
}

// Here usual is the popup given in Listen, the one for finding the wizard. When the prompt is not
// about choosing the wizard, the curse popup takes its place.
GameplayPopupIdentifier PopupFor(const UseBeautifulMindAbilityResponse& prompt, GameplayPopupIdentifier usual) {
    return prompt.IsChoosingWizard ? usual : GameplayPopupIdentifier::BeautifulMindFindWizardCurseLastCardAbilityPopup;
}

}  // namespace

template <class Prompt, class Answer>
void TargetedAbilitiesPresenter::Offer(Handlers& handlers, Ability ability) {
    // Settled once at registration, before the callbacks copy the ability. The pointer stays valid
    // because type information lives until the program ends.
    if (!ability.told) ability.told = &typeid(Answer);
    const auto use = [this, ability](int target) {
        Answer answer;
        answer.TargetId = target;
        Acknowledge(scene.Send(answer), *ability.told, target, ability.confirmed);
    };
    OnPrompt<Prompt>(handlers, [this, ability, use](const Prompt& prompt) {
        // A copy, because the popup can differ from one prompt to the next while the registered
        // ability has to stay as it was.
        Ability asked = ability;
        asked.popup = PopupFor(prompt, ability.popup);
        Show(asked, prompt.AvailablePlayers, OwnWindowOf(prompt), Bind(this, use));
    });
}

void TargetedAbilitiesPresenter::Listen(Handlers& handlers) {
    using enum GameplayPopupIdentifier;
    using enum SoundTypeAssetUniqueIdentifier;

    // The city
    Offer<UseHealAbilityResponse, DoctorHealAbilityRequest>(
        handlers, {DoctorSavePopup, Mark::Doctor, {NightPartTwoState}, NightAbilityDoctorSoundAsset});
    Offer<UseProfessionalAbilityResponse, ProfessionalShotAbilityRequest>(
        handlers, {ProfessionalShotPopup, Mark::Default, {NightPartTwoState}, NightAbilityProfessionalSoundAsset});
    Offer<UseMartyrInquiryResponse, MartyrInquiryRequest>(
        handlers, {MartyrNightAbilityPopup, Mark::Martyr, {NightPartTwoState}, NightAbilityQuillardSoundAsset});
    Offer<UseResurrectionResponse, PriestResurrectionRequest>(
        handlers, {PriestAbilityPopup, Mark::Priest, {NightPartTwoState}, NightAbilityPriestSoundAsset});

    // The dezaz, whose shots all travel as one request
    Offer<UseDravokShotAbilityResponse, DezazShotAbilityRequest>(
        handlers, {DravokShotPopup, Mark::DezazShot, {NightPartTwoState}});
    Offer<UseNegotiatorShotAbilityResponse, DezazShotAbilityRequest>(
        handlers, {NegotiatorShotAbilityPopup, Mark::DezazShot, {NightPartTwoState}});
    // Sends the common shot request but names its own type for the header. That type has no row in
    // the table of texts, so the header shows the general choice text.
    Offer<UseTricksterShotAbilityResponse, DezazShotAbilityRequest>(handlers,
                                                                    {.popup = TricksterShotAbilityPopup,
                                                                     .mark = Mark::DezazShot,
                                                                     .cleanedWith = {NightPartTwoState},
                                                                     .told = &typeid(TricksterShotAbilityRequest)});
    // Plays a sound on opening and none on confirming. The nullopt is needed, since leaving the
    // field out would give the default confirmation sound.
    Offer<UseNormalDezazShotAbilityResponse, DezazShotAbilityRequest>(
        handlers, {SimpleDezazShotPopup, Mark::DezazShot, {NightPartTwoState}, DezazWakeUpSoundAsset, std::nullopt});
    Offer<UseNegotiatorNegotiationAbilityResponse, NegotiationAbilityRequest>(
        handlers, {NegotiatorTradeAbilityPopup, Mark::Negotiator, {NightPartTwoState}});
    // Tied to part one, unlike the other night abilities here, so part one's window is also its
    // fallback for the countdown.
    Offer<UseLockAbilityResponse, LockAbilityRequest>(
        handlers, {TricksterLockAbilityPopup, Mark::TricksterLock, {NightPartOneState}});

    // The wizard
    Offer<WizardSelectACurseResponse, WizardSelectionRequest>(handlers, {WizardEnchantAbilityPopup,
                                                                         Mark::Wizard,
                                                                         {NightPartTwoState, IntroNightState},
                                                                         NightAbilityMurrovaneSoundAsset,
                                                                         PopupConfirmOrReject});

    // The last-move cards
    Offer<SilenceOfLambsSelectAPlayerResponse, SilenceOfLambsUseRequest>(
        handlers, {SilenceOfLambsLastCardAbilityPopup, Mark::Default, {DayLastMoveCardState}});
    // The state of the last-move cards is not a night part, so WindowOf gives an empty window for
    // it. A countdown for these cards can come only from times in the prompt itself.
    Offer<GreenPathSelectAPlayerResponse, GreenPathUseRequest>(
        handlers, {GreenPathLastCardAbilityPopup, Mark::Default, {DayLastMoveCardState}});
    Offer<PendingFaceOffResponse, UseFaceOffRequest>(
        handlers, {FaceOffLastCardAbilityPopup, Mark::Default, {DayLastMoveCardState}});
    // The popup named here is only the usual one; PopupFor may replace it when the prompt arrives.
    Offer<UseBeautifulMindAbilityResponse, BeautifulMindUseAbilityRequest>(
        handlers, {BeautifulMindFindWizardLastCardAbilityPopup, Mark::Default, {DayLastMoveCardState}});
}

void TargetedAbilitiesPresenter::Show(const Ability& ability, std::vector<int> players,
                                      std::optional<PopupWindow> window, Callback<int> use) {
    // The same callback serves confirmation and timeout, which is how an unconfirmed choice still
    // counts. cleanedWith must not be empty: its first state is read for the fallback window even
    // when the prompt has its own times, so the order of the states matters.
    GameplayPopupView& popup =
        scene.Get<TargetPrompt>().Open({ability.popup, ability.mark, std::move(players),
                                        window.value_or(WindowOf(ability.cleanedWith.front())), use, use});
    // TargetPrompt has already opened the popup, so it is only registered, once for each state.
    // The wizard's popup has two of them.
    for (GameplayState state : ability.cleanedWith) scene.Ui().RegisterViewToGetClean(state, &popup);
    if (ability.opening) Play(*ability.opening);
}

}  // namespace dezaz::match
