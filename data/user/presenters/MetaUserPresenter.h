#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"

namespace dezaz::data {

class UserPresenterRepository;

class BaseUserPresenter : public Component {};

// Fills the places of the transform container on its object with this player's live avatar and name.
class MetaUserPresenter final : public BaseUserPresenter {
    REFLECTED(MetaUserPresenter)

private:
    void OnStart() override;

    std::shared_ptr<const UserPresenterRepository> userPresenterRepository;
};

}  // namespace dezaz::data
