/*
 * Declares the row components for clan lists: one shows a player, the other two add a member's
 * options or the answers to a join request. Both of these need a ClanPlayerPresenter on the same
 * object.
 */
#pragma once

#include "engine/async/Task.h"
#include "engine/reflect/Reflected.h"
#include "engine/scene/Component.h"
#include "social/clans/rules/Clan.h"

namespace dezaz {
class Button;
class Label;
}  // namespace dezaz

namespace dezaz::social::clans {

// A player's face, name, tag and cups; a tap opens his profile.
class ClanPlayerPresenter final : public Component {
public:
    void Setup(const ClanPlayer& player, const std::optional<std::string>& tag = {},
               ClanRole role = ClanRole::NoneRole);

private:
    REFLECTED(ClanPlayerPresenter)

    void OpenProfile();

    Ref<SceneObject> tagPlace;
    Ref<Label> cups;
    // Remembered from Setup for the tap that opens the profile.
    int playerId_ = 0;
};

class ClanDetailMemberUserPresenter final : public Component {
public:
    // The role of the visitor, not of the member, decides whether options can be offered.
    void Setup(const Member& member, const std::optional<std::string>& tag, ClanRole visitorRole);

private:
    REFLECTED(ClanDetailMemberUserPresenter)

    void AskToTransfer();
    void AskToKick();

    Ref<Label> memberType;
    Ref<SceneObject> options, bubble;
    // The member last bound, kept to notice when the row is recycled.
    Member member_;
};

class ClanJoinSingleRequestPresentation final : public Component {
public:
    void Setup(const ClanJoinRequest& request);

private:
    REFLECTED(ClanJoinSingleRequestPresentation)

    void Accept();
    void Decline();

    // Names the request to answer, and its row in the list.
    int requestId_ = 0;
};

}  // namespace dezaz::social::clans
