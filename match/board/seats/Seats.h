#pragma once

#include "match/board/seats/SeatViewFactory.h"
#include "match/link/Pace.h"

namespace dezaz::match {

class MatchScene;
struct AvatarIconAsset;
struct PlayerVisualAttributes;

// What nearly every presenter asks about the table:  scene.Get<Seats>()
// All of it is safe for an id that has no seat: such a player has no views, and marking him does nothing.
class Seats final : public Object {
public:
    explicit Seats(MatchScene& scene);

    // In seating order, the game master included. Empty until the match has started.
    const std::vector<int>& All() const { return seated_; }
    bool IsSeated(int id) const { return factory_->HasSeat(id); }
    // Both are -1 when unknown or absent.
    int Me() const;
    int GameMaster() const;
    bool AmIGameMaster() const { return Me() != -1 && Me() == GameMaster(); }
    bool IsEliminated(int id) const;
    // Eliminated, or a ghost.
    bool IsOut(int id) const;
    const PlayerVisualAttributes& AttributesOf(int id) const;
    AvatarIconAsset AvatarOf(int id) const;

    template <class V>
    V* Find(int id) const {
        return factory_->TryGetView<V>(id);
    }

    template <class V>
    V* GetOrCreate(int id) const {
        return factory_->GetOrCreateView<V>(id);
    }

    // The picture, the name and the number.
    void Grey(int id, Pace pace);
    // Takes the ghost and the disconnected mark away, greys the seat and shows the player's grave. The model is the
    // caller's to change.
    Task<> ShowAsDead(int id, Pace pace);

    // Slides the first of his table items in, if he has one.
    Task<> ShowTableItem(int id);

    // For the board.
    void SetSeated(std::vector<int> ids) { seated_ = std::move(ids); }

private:
    MatchScene& scene_;
    Ref<PlayerInfoViewFactory> factory_;
    std::vector<int> seated_;
};

}  // namespace dezaz::match
