/*
 * Registers operations that play out the last move cards: the draw, the announcement of a card,
 * the prompt to use it, its result and the end of its effect. Most send a ready response straight
 * to the presenters. Durations are turned into a start and an end time when an operation runs, not
 * when it is added. Choosing the card to be drawn is different, as it sends a request over the
 * scene's server link and needs a started match.
 */
#include "devtools/ingame/DevTools.h"
#include "match/bootstrap/GameStateAttributes.h"
#include "match/link/contract/AbilityRequests.h"
#include "match/link/contract/LastMoveResponses.h"
#include "match/link/contract/RoleResponses.h"

namespace dezaz::devtools {
namespace {

using namespace match;

// Card 2 has no case of its own and comes out as BeautifulMind through the default, as does any
// number outside 1 to 5, such as 0 or 9.
LastMoveCardType GetCardTypeByNumber(int cardNumber) {
    switch (cardNumber) {
        case 1: return LastMoveCardType::FaceOff;
        case 3: return LastMoveCardType::GreenPath;
        case 4: return LastMoveCardType::SilenceOfLambs;
        case 5: return LastMoveCardType::IdentityDisclosure;
        default: return LastMoveCardType::BeautifulMind;
    }
}

// The one operation that talks to the server, which heeds it only when it was started for developers.
void TestLastMoveCards(MatchScene& scene, int cardNumber) {
    // The player's own id is known only once this attribute is set; without it the operation
    // throws before a request is sent.
    const auto* me = scene.Model().GetGameStateAttribute<MyLogicalIdAttribute>();
    Expect(me, "The match has not started");
    TestLastMoveCardSelection request;
    request.requesterId = me->LogicalId;
    request.CardType = GetCardTypeByNumber(cardNumber);
    scene.Server().SendRequest(request);
}

// T must consist of its base, a start and an end, in that order. A duration of 15 gives the
// current server time and the time 15 seconds after it.
template <class T>
void AddCardAnnouncement(DevOptionRegistry& options, std::string label) {
    options.Add(std::move(label), {"duration"}, [](int duration) { Live(T{{}, Now(), In(duration)}); });
}

// Like the announcement, but T takes the selectable players as its last member, after the two
// times.
template <class T>
void AddCardPrompt(DevOptionRegistry& options, std::string label) {
    options.Add(std::move(label), {"availablePlayerIds", "duration"},
                [](PlayerIds players, int duration) { Live(T{{}, Now(), In(duration), players}); });
}

void AddDrawTools(DevOptionRegistry& options, MatchScene& scene) {
    options.Add("LastMoveCardAnnouncement",
                {"lastMoveCardsCount", "playerIdToChooseLastMoveCard", "duration", "cardNumber"},
                [](int count, int player, int duration, int card) {
                    // The response wants the player before the count, while the arguments are
                    // asked for the other way round. Both are int, so a mix-up would compile.
                    Live(LastMoveCardAnnouncement{{}, player, count, GetCardTypeByNumber(card), Now(), In(duration)});
                });
    options.Add("LastMoveCardSelectionResult", {"duration"},
                [](int) { Live(LastMoveCardSelectionResultResponse{{}, LastMoveCardType::BeautifulMind}); });
    // The scene is captured by reference, which holds because the operations end with their scene.
    options.AddMain("0-SetLastMoveCard", {"whichCardNumber"}, [&scene](int card) { TestLastMoveCards(scene, card); });
}

void AddRevealingCardTools(DevOptionRegistry& options) {
    options.Add("IdentityDisclosureAnnouncement", {"playerId", "roleType"}, [](int playerId, std::string role) {
        // The time is fixed at 15 seconds. An unknown role name throws while the response is being
        // built, so nothing is sent.
        Live(IdentityDisclosureAnnouncementResponse{{}, Now(), In(15), {playerId, GetRoleTypeFromString(role)}});
    });
    AddCardAnnouncement<BeautifulMindAnnouncementResponse>(options, "BeautifulMindAnnouncement");
    options.Add("UseBeautifulMindAbility", {"availablePlayerIds", "duration", "hasTriedToGuessWizard"},
                [](PlayerIds players, int duration, bool isChoosingWizard) {
                    Live(UseBeautifulMindAbilityResponse{{}, Now(), In(duration), players, isChoosingWizard});
                });
    options.Add("BeautifulMindResultAnnouncement", {"isCorrect", "hasTriedToGuessWizard"},
                [](bool isCorrect, bool forWizard) { Live(BeautifulMindResultResponse{{}, isCorrect, forWizard}); });
    // Unlike the disclosure above, this carries no times, only the player and the role.
    options.Add("RevealRole", {"playerId", "roleType"}, [](int playerId, std::string role) {
        Live(RevealRoleResponse{{}, {playerId, GetRoleTypeFromString(role)}});
    });
}

}  // namespace

void AddLastMoveTools(DevOptionRegistry& options, MatchScene& scene) {
    AddDrawTools(options, scene);
    AddRevealingCardTools(options);

    AddCardAnnouncement<FaceOffAnnouncementResponse>(options, "FaceOffAnnouncement");
    options.Add("UseFaceOffAbility", {"availablePlayerIds", "duration"}, [](PlayerIds players, int duration) {
        // The players belong to a base of this response and so come before the times. That is why
        // AddCardPrompt, which puts them last, does not fit here.
        Live(PendingFaceOffResponse{{{}, players}, Now(), In(duration)});
    });
    AddSignal<SuccessfulFaceOffResponse>(options, "FaceOffResultAnnouncement");

    AddCardAnnouncement<GreenPathAnnouncementResponse>(options, "GreenPathAnnouncement");
    AddCardPrompt<GreenPathSelectAPlayerResponse>(options, "UseGreenPathAbility");
    AddMessage<GreenPathSelectionResult>(options, "GreenPathResultAnnouncement", "playerId");
    AddMessage<RemoveGreenPathEffectResponse>(options, "GreenPathExpireAnnouncement", "playerId");

    AddCardAnnouncement<SilenceOfLambsAnnouncementResponse>(options, "SilenceOfLambsAnnouncement");
    AddCardPrompt<SilenceOfLambsSelectAPlayerResponse>(options, "UseSilenceOfLambsAbility");
    AddMessage<SilenceOfLambsSelectionResultResponse>(options, "SilenceOfLambsResultAnnouncement", "playerId");
    AddMessage<RemoveSilenceOfLambsEffectResponse>(options, "SilenceOfLambsExpireAnnouncement", "playerId");
}

}  // namespace dezaz::devtools
