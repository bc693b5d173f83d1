#pragma once

#include "data/store/DataFields.h"
#include "engine/testing/EngineTest.h"

namespace dezaz::data {

// What the core layer does first.
DataManager& InstallDataManager();

// An engine with the data store in the service locator.
class StoreTest : public EngineTest {
protected:
    StoreTest() { InstallDataManager(); }

    void RestartWithStore() {
        RestartEngine();
        InstallDataManager();
    }
};

}  // namespace dezaz::data
