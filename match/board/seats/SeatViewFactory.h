#pragma once

#include <map>
#include <typeindex>

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/reflect/TypeInfo.h"
#include "match/board/seats/PlayerSeatAssignment.h"
#include "match/board/seats/SeatSide.h"
#include "match/scene/MatchViews.h"

namespace dezaz::match {

enum class Direction;

// Holds all views of one player in one layer of the table.
class PlayerInfoParentView final : public UnityView {
public:
    Task<> PlayScaleUpAnimation();
    Task<> PlayScaleDownAnimation();

private:
    Task<> Scale(float from, float to, float seconds);
};

// One layer of the table. It makes the views of the seats and finds them again by the player's logical id.
//
// A view is made from the template that is named after its class. On the game master's seat a template
// "GameMaster" + that name is preferred.
class SeatViewFactory : public Component {
public:
    PlayerInfoParentView& CreatePlayerInfoViewParent(int playerLogicalId, int playerSeatIndex);

    // Fails for a player without a seat.
    template <class T>
    T& CreateView(int playerLogicalId) {
        T* view = CreateObject(TypeOf<T>().Name(), playerLogicalId).template GetComponent<T>();
        Expect(view, "The template {0} has no such view", TypeOf<T>().Name());
        seats_.at(playerLogicalId).views[typeid(T)] = view;
        return *view;
    }

    template <class T>
    T& GetView(int playerLogicalId) const {
        T* view = TryGetView<T>(playerLogicalId);
        Expect(view, "No view of type {0} found for player {1}", TypeOf<T>().Name(), playerLogicalId);
        return *view;
    }

    template <class T>
    T* TryGetView(int playerLogicalId) const {
        return static_cast<T*>(FindView(typeid(T), playerLogicalId));
    }

    // Null for a player without a seat.
    template <class T>
    T* GetOrCreateView(int playerLogicalId) {
        T* view = TryGetView<T>(playerLogicalId);
        return view || !HasSeat(playerLogicalId) ? view : &CreateView<T>(playerLogicalId);
    }

    bool HasSeat(int playerLogicalId) const { return seats_.contains(playerLogicalId); }
    // Null for a player without a seat.
    const PlayerPositionConfig* GetSeat(int playerLogicalId) const;
    Direction GetPlayerDirection(int playerLogicalId) const;

protected:
    std::vector<PlayerPositionConfig*> GetPlayerPositionConfigs() const;

private:
    struct Seat {
        Ref<PlayerPositionConfig> place;
        std::map<std::type_index, Ref<Component>> views;
    };

    SceneObject& CreateObject(std::string_view viewName, int playerLogicalId);
    Component* FindView(std::type_index type, int playerLogicalId) const;

    std::map<int, Seat> seats_;
};

class PlayerInfoViewFactory final : public SeatViewFactory {
public:
    PlayerSeatAssignment BuildSeatAssignment(const std::vector<int>& orderedLogicalIds, TableKind kind) const;

private:
    REFLECTED(PlayerInfoViewFactory)
    // With k players missing, the first k of these stay empty.
    std::vector<int> seatRemovalOrder;
};

class PlayerChairViewFactory final : public SeatViewFactory {};
class PlayerTableItemViewFactory final : public SeatViewFactory {};

// Puts a new view of a seat or of a player's card behind those that are to cover it.
void SortIntoDrawingOrder(SceneObject& view);

}  // namespace dezaz::match
