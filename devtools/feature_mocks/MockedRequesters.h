#pragma once

namespace dezaz::devtools {

// Friend requests, profiles and reports that answer at once, without the backend.
void RegisterMockedRequesters();

}  // namespace dezaz::devtools
