#pragma once

#include "engine/reflect/Reflected.h"
#include "foundation/ui/BaseView.h"

namespace dezaz::data {

// Base of the match screen's presenters. Its waits are those of the menu's views.
class BasePresenter : public foundation::BaseView {};

}  // namespace dezaz::data
