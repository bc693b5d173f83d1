#pragma once

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "meta/leaderboards/RowTapGuard.h"
#include "meta/supporters/older/SupporterRowData.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::data {
class OtherUserPresenter;
}

namespace dezaz::meta {

// One supporter, in the list or as a preview.
class SupporterSingleRowController final : public Component {
public:
    // How long ago that was. Empty for a text that is no time.
    static std::string ParseTime(const std::string& time);

    void Setup(const SupporterRowData& supporterData);

private:
    REFLECTED(SupporterSingleRowController)

    bool IsOwnRow() const;
    void OnAvatarClick();
    void OpenReportPopup() const;

    Ref<data::OtherUserPresenter> _userPresenter;
    Ref<Label> timer, motto, type;
    // In the order of SocialMediaType.
    std::vector<Ref<Button>> socialLinks;

    int userId_ = 0;
    RowTapGuard tapGuard_;
};

}  // namespace dezaz::meta
