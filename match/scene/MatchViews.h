#pragma once

#include "data/views/PopupView.h"
#include "data/views/UnityViewConfig.h"

namespace dezaz::match {

using data::PopupView;
using data::PopupViewConfig;
using data::UnityView;
using data::UnityViewConfig;
using data::View;

}  // namespace dezaz::match
