#pragma once

#include "engine/templates/Instantiate.h"
#include "match/board/seats/SeatViewFactory.h"

namespace dezaz::match {

class AvatarIconView;
class MatchScene;
class PlayerNameView;
class PlayerNumberView;

// A player away from the table, 200 by 230: the views of a seat, without the seat.
class PlayerVisualContainerView final : public UnityView {
public:
    // Any seat view, such as a PlayerGhostView.
    template <class T>
    T& Add() {
        T& view = *Instantiate<T>(parts);
        SortIntoDrawingOrder(view.GetObject());
        return view;
    }

    Ref<SceneObject> parts;
    Ref<AvatarIconView> avatar;
    Ref<PlayerNameView> name;
    // Absent on the game master's card, which has his badge instead.
    Ref<PlayerNumberView> number;
};

class PlayerVisualViewFactory {
public:
    explicit PlayerVisualViewFactory(MatchScene& scene) : scene_(scene) {}

    // With the player's picture, frame, name and number.
    PlayerVisualContainerView& CreatePlayerCard(int playerLogicalId, SceneObject& placement) const;

private:
    MatchScene& scene_;
};

}  // namespace dezaz::match
