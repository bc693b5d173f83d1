#pragma once

#include "match/link/contract/RoleResponses.h"
#include "match/phases/PhasePresenter.h"

namespace dezaz::match {

// The crow that shows the wizard whom he has cursed.
class WizardCursePresenter final : public PhasePresenter {
public:
    using PhasePresenter::PhasePresenter;

    void Listen(Handlers& handlers) override;

private:
    void Fly(const WizardCurseSelectionAnnounceResponse& curse);
    void Restore(const WizardCurseSelectionAnnounceResponse& curse);
    void HideAllCrows();
};

}  // namespace dezaz::match
