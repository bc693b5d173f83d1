/*
 * Each row is a component that gets its match through Execute, which has to be called once the row
 * exists for its labels and images to show that match.
 */
#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz {
class Image;
class Label;
}  // namespace dezaz

namespace dezaz::meta {

// Declared only, as this header passes it by reference.
struct MatchHistoryResponse;

// One row of the match history.
class SetHistoryItemsData final : public Component {
public:
    void Execute(const MatchHistoryResponse& dto);

private:
    REFLECTED(SetHistoryItemsData)

    void ShowPlayer(const MatchHistoryResponse& dto);

    Ref<Label> startTime, endTime, cup, coin, Date, result, playerName;
    Ref<Image> winState, background, avatar, role;
};

}  // namespace dezaz::meta
