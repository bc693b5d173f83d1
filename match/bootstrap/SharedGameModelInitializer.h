#pragma once

#include "match/bootstrap/FeatureInitializer.h"

namespace dezaz::match {

// What all presenters of a match know about it.
class GameModel : public Object {};

class SharedGameModelInitializer final : public FeatureInitializer {
public:
    Task<> Initialize() override {
        gameModel_ = std::make_shared<GameModel>();
        co_return;
    }
    // Null before Initialize.
    GameModel* GetGameModel() const { return gameModel_.get(); }

private:
    std::shared_ptr<GameModel> gameModel_;
};

}  // namespace dezaz::match
