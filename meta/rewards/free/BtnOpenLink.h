#pragma once

#include <string>

#include "engine/reflect/Reflected.h"
#include "engine/ui/widgets/Button.h"

namespace dezaz::meta {

// A button that opens its address in the browser.
class BtnOpenLink : public Button {
public:
    std::string link;

protected:
    virtual void OnClick();

private:
    REFLECTED(BtnOpenLink)

    void OnCreated() override;
};

// The backend has no request for its reward, so it grants nothing. SocialLinkView is the row that pays.
class BtnOpenLinkOneoffReward final : public BtnOpenLink {
    void OnClick() override;
};

}  // namespace dezaz::meta
