#pragma once

#include "classic/boards/PlayerTransformSide.h"
#include "data/services/widgets/BasePresenter.h"

namespace dezaz::classic {

struct InGameStaticConfigs;

// What a board tells each of its options.
struct PlayerOptionDataHolder {
    // The seat's number as it is shown, counted from one.
    int playerId = 0;
    std::string playerName;
    std::shared_ptr<const InGameStaticConfigs> configs;
    BoardRelatedPosition boardRelatedPosition = BoardRelatedPosition::UpperLeft;
    bool isThisMe = false;
    // The seat lies at the right or the lower side of the table.
    bool isPlayerInRight = true;
    bool isGameplay = true;
    // Takes a seat.
    Callback<int> acceptChallenge;
    Action onReport;
    Callback<const std::string&> sendEmote;

    bool IsOptionInRight(bool isOpposite) const { return isPlayerInRight != isOpposite; }
};

// What an option shows.
class BasePlayerOptionContent : public data::BasePresenter {
public:
    // An opposite content hangs on the side of the board that faces the table.
    bool IsOpposite() const { return isOpposite; }
    virtual void Setup(const PlayerOptionDataHolder&) {}

protected:
    // Turns a picture that was drawn for the left side of the table, or back.
    static void Mirror(SceneObject& object, bool isMirrored);

private:
    REFLECTED(BasePlayerOptionContent)

    bool isOpposite = false;
};

// A small widget around a board. Its content hangs on one of two anchors, so that one template serves both sides of
// the table; without anchors it stays where the template puts it.
class BasePlayerOption : public Component {
public:
    virtual void Setup(const PlayerOptionDataHolder& holder);

    Ref<BasePlayerOptionContent> presenter;

private:
    REFLECTED(BasePlayerOption)

    Ref<SceneObject> left;
    Ref<SceneObject> right;
};

}  // namespace dezaz::classic
