#pragma once

#include "engine/ui/layout/Fitters.h"

namespace dezaz::server {

class DirtiableContentSizeFitter final : public ContentFitter {
public:
    // Has the object measured again in the next layout pass.
    void UpdateDirty();
};

}  // namespace dezaz::server
