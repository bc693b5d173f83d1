#pragma once

#include "classic/model/GameModel.h"

namespace dezaz::classic {

// A table with a seat for nearly every role, so that tests can name seats by who sits there.
namespace seat {
enum : int {
    boss,
    magician,
    pemberlow,
    bomber,
    doctor,
    detective,
    professional,
    tavrosk,
    thessamar,
    citizen,
    murrovane,
    kestrune,
    gunner,
    quillard,
    dieHard,
    psychiatrist,
    god,
};
}  // namespace seat

inline Roles FullDeck() {
    using enum RoleList;
    return {Brontick,       Magician,  Pemberlow, Bomber, Doctor,   Detective, Professional, Tavrosk, Thessamar,
            NormalCitizen1, Murrovane, Kestrune,  Gunner, Quillard, DieHard,   Psychiatrist, God};
}

// A copy without strategy or ports, which is enough for the rules.
inline std::shared_ptr<GameModel> Deal(const Roles& deck, const Seats& out = {}) {
    auto model = std::make_shared<GameModel>(static_cast<int>(deck.size()), GameConfig());
    model->gameLogicController.AssignRoles(deck);
    for (const int seat : out) model->playerController.AddSpectator(seat);
    return model;
}

}  // namespace dezaz::classic
