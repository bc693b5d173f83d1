#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::meta {

// A button that opens its address in the browser.
class BtnOpenLink final : public Button {
public:
    std::string link;

private:
    REFLECTED(BtnOpenLink)

    void OnCreated() override;
};

}  // namespace dezaz::meta
