#pragma once

#include "foundation/ui/navigation/SinglePageController.h"

namespace dezaz::social {

// The main menu's page of friends, chats and groups.
class SocialPageController : public foundation::SinglePageController {
public:
    virtual void OnSelectorBar(int tabIndex) = 0;
};

}  // namespace dezaz::social
