#pragma once

#include <optional>

#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "engine/templates/Template.h"
#include "engine/templates/WidgetEvent.h"
#include "social/hub/tabs/SocialTabItemInfo.h"

namespace dezaz {
class RecyclingListView;
}

namespace dezaz::social {

// Sections that fold and reveal more, on a list that has objects only for what is in sight.
class SocialTabList final : public Component {
public:
    // The list stays where it was scrolled to.
    void Show(std::vector<SocialTabSection> sections);
    bool IsEmpty() const { return sections_.empty(); }
    // Whoever changes them calls Redraw.
    std::vector<SocialTabSection>& Sections() { return sections_; }
    void Redraw();
    // From the first section, at once: the rebuild that follows an answer may be slow, or fail.
    void RemoveRequest(int id);
    // Brings the friend's row into sight and lets it glow.
    void Blink(int userId);

    WidgetEvent<> onRefresh;

private:
    REFLECTED(SocialTabList)

    struct Line {
        enum Kind { Header, Item, Placeholder, ViewMore } kind;
        int section = 0;
        int item = 0;
    };

    void AddLines(int section);
    void BindLine(SceneObject& row, Line line);
    void Fold(int section);

    Ref<RecyclingListView> list;
    // A SetupSocialTabItemComponent.
    Template friendsTabItem;
    Template part;
    Template placeholder;
    Template viewMore;
    std::vector<SocialTabSection> sections_;
    std::vector<Line> lines_;
    std::optional<int> blinkUser_;
};

}  // namespace dezaz::social
