#pragma once

#include "foundation/ui/BasePopup.h"

namespace dezaz::social {

// Base of the dialogs of friends, chats and groups.
class SocialBasePopup : public foundation::BasePopup {};

}  // namespace dezaz::social
