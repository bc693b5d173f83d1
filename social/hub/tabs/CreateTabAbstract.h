#pragma once

#include "social/hub/tabs/CreateTabComponent.h"

namespace dezaz::social {

// Runs the builds of a tab, one at a time. A variant only fetches and draws.
class CreateTabAbstract : public ServiceAbstract<CreateTabDto, CreateTabFields> {
protected:
    // Hands onSuccess what draws the answers into baseFields.list. That is run unless a newer build has begun or the
    // tab is gone, so draw nothing outside it. Both callbacks keep the service alive, and only the first call counts.
    virtual void GetItems(Callback<dezaz::Action> onSuccess, dezaz::Action onError) = 0;

    void Operation() override;

private:
    void Begin();
    void End(int build, const dezaz::Action& draw);

    // The calls that the running build answers, and those that wait for the next.
    std::vector<CreateTabDto> served_;
    std::vector<CreateTabDto> deferred_;
    int buildNumber_ = 0;
    bool createStarted_ = false;
    double lastTry_ = 0;
};

}  // namespace dezaz::social
