/*
 * Ties the members of the players' choice records to the names under which they are written and
 * read. A member wrapped in As goes under the quoted name, and one listed bare goes under its own.
 * The tuple-like records count their names afresh from "Item1", so a name has meaning within its
 * record alone.
 */
#include "classic/model/Choices.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::classic {

// selectedId and message have no quoted name here, so renaming either member would change the data
// as well.
REFLECT(RoleActionsData, As(selectorId, "si"), As(role, "sr"), selectedId, As(selectedRole, "snd"),
        As(abilityData, "p"), message)
REFLECT(MayorAction, abilityUsed, selectedId)
REFLECT(InitialVote, As(vote, "Item1"), As(voter, "Item2"), As(votedOn, "Item3"))
REFLECT(FinalVote, As(voter, "Item1"), As(votedAgainst, "Item2"))
REFLECT(InquiryVote, As(vote, "Item1"), As(voter, "Item2"))
REFLECT(GetterGiver, As(getter, "Item1"), As(giver, "Item2"))
REFLECT(SelectorSelected, As(selector, "Item1"), As(selected, "Item2"))
REFLECT(CardChoice, As(selector, "Item1"), As(card, "Item2"))
REFLECT(RoleGuess, As(seat, "Item1"), As(role, "Item2"))
REFLECT(TurnEnd, As(isDefence, "Item1"), As(speaker, "Item2"), As(isChallenge, "Item3"))
REFLECT(BombCode, As(password, "Item1"), As(selector, "Item2"))
REFLECT(GodActionData, As(act, "Item1"), As(getter, "Item2"), As(sender, "Item3"))
REFLECT(GodReport, As(uuid, "Item1"), As(reasonIndex, "Item2"))
REFLECT(GodScore, As(score, "Item1"), As(sender, "Item2"))
REFLECT(SendEmoteMessageData, SenderId, GetterId, EmoteName)

}  // namespace dezaz::classic
