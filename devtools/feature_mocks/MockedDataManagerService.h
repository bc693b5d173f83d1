#pragma once

// The made-up values of a scene without an account. They lie in the scratch storage, apart from the player's own.
namespace dezaz::devtools::MockedDataManagerService {

void FillFields();
void WipeAllPersistentData();

}  // namespace dezaz::devtools::MockedDataManagerService
