#pragma once

#include <map>

#include "classic/model/Enums.h"
#include "classic/model/JsonGameStateDataManager.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

// The codes that a dezaz player's night action carries as its ability data.
namespace DezazAction {
inline constexpr int shot = -1;
inline constexpr int sixthSense = -2;
inline constexpr int negotiation = -3;
// The negotiation itself, as against the choice to negotiate.
inline constexpr int negotiationTaken = -4;
}  // namespace DezazAction

// What the dezaz team does tonight. The boss's word outweighs the Pemberlow's, and without a word they shoot.
class DezazNightActionSelector : public IGameStateData {
public:
    std::string_view GetId() const override { return "mnasm"; }

    // Ignores other roles and other codes.
    void SetActionChoice(RoleList role, int choice);
    int DetermineNightAction() const;
    void ResetChoices() { dezazTeamChoices_.clear(); }

private:
    REFLECTED(DezazNightActionSelector)

    std::map<RoleList, int> dezazTeamChoices_;
};

}  // namespace dezaz::classic
