#pragma once

#include <optional>

#include "classic/model/JsonGameStateDataManager.h"
#include "engine/reflect/Reflected.h"

namespace dezaz::classic {

class PlayerController;

// Whether the Pemberlow won a citizen over tonight. The first question after his action settles the answer until Reset.
class NegotiationResultHandler : public IGameStateData {
public:
    explicit NegotiationResultHandler(const PlayerController& playerController)
        : playerController_(&playerController) {}

    std::string_view GetId() const override { return "nrhm"; }

    bool WasNegotiated();
    bool WasNegotiationSuccessful() { return WasNegotiated() && isSuccessful_; }
    bool WasNegotiationOnMe();
    int SelectedId() const { return selectedId_; }
    void Reset();

private:
    REFLECTED(NegotiationResultHandler)

    const PlayerController* playerController_;
    int selectedId_ = 0;
    std::optional<bool> wasNegotiated_;
    bool isSuccessful_ = false;
    bool isOnSelf_ = false;
};

}  // namespace dezaz::classic
