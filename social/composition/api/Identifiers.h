/*
 * Gives actions their enums of variants. The names listed in REFLECT_ENUM become the keys by which
 * a facade finds a service, so an enumerator's spelling is part of the wiring between templates,
 * components and registered variants.
 */
#pragma once

#include "engine/reflect/Enum.h"

// The variants of each action. Templates name them, and Null stands for none.
namespace dezaz::social::Identifiers {

// Null comes first and so has the value 0, which makes a zero-initialized identifier mean no
// variant.
enum class CreateTab { Null, Friends, Groups, RevuzUvRandom, RevuzUvGroup };
REFLECT_ENUM(CreateTab, Null, Friends, Groups, RevuzUvRandom, RevuzUvGroup)
enum class GroupBtn {
    Null,
    EditName,
    Search,
    EditNameSetting,
    UpdateGroup,
    DeleteGroup,
    OpenSettingPanel,
    SearchInGroupTab,
    CreateGroupInGroupTab,
    AcceptInvitation,
    DeclineInvitation,
    CreateLobby,
    OpenChatBox,
    OpenChoseStickers,
    OpenGroupMatches,
    OpenGiftsTab,
    OpenAddMember,
    GroupProfileJoinOpen,
    GroupProfileJoinRequestOnly,
    GroupProfileJoinClose,
    GroupProfileLeave,
    JoinLobbyInGroupMatch,
    ConfirmChangeAvatar,
    OpenAvatarChange,
    OpenRoadmap,
    SpectateMatchInGroupMatch,
    SaveGroupShop
};
// Repeats the enumerators by hand. One that is added, renamed or removed above needs the same
// change here, as EnumName and ParseEnum work with these names.
REFLECT_ENUM(GroupBtn, Null, EditName, Search, EditNameSetting, UpdateGroup, DeleteGroup, OpenSettingPanel,
             SearchInGroupTab, CreateGroupInGroupTab, AcceptInvitation, DeclineInvitation, CreateLobby, OpenChatBox,
             OpenChoseStickers, OpenGroupMatches, OpenGiftsTab, OpenAddMember, GroupProfileJoinOpen,
             GroupProfileJoinRequestOnly, GroupProfileJoinClose, GroupProfileLeave, JoinLobbyInGroupMatch,
             ConfirmChangeAvatar, OpenAvatarChange, OpenRoadmap, SpectateMatchInGroupMatch, SaveGroupShop)
enum class InitializeChatlist { Null, Social, Group };
REFLECT_ENUM(InitializeChatlist, Null, Social, Group)
enum class Reward { Null, Searchable, Sticker, Coin, CustomLobby, PermanentOffer, TimeLimitedOffer };
REFLECT_ENUM(Reward, Null, Searchable, Sticker, Coin, CustomLobby, PermanentOffer, TimeLimitedOffer)
enum class GroupProfileBtn { Null, Nickname, Shop, Achievements };
REFLECT_ENUM(GroupProfileBtn, Null, Nickname, Shop, Achievements)
enum class SetupShopPanel { Null, VIP, Banner, Avatar, Sticker };
REFLECT_ENUM(SetupShopPanel, Null, VIP, Banner, Avatar, Sticker)
enum class Show { Null, Popup };
// ShowPopup asks for Popup directly, without a component that holds the identifier.
REFLECT_ENUM(Show, Null, Popup)
enum class Kick { Null, Instant, EndOfNight };
// For example, Kick::Instant becomes the name "Instant", which is looked up among the variants of
// the action "Kick".
REFLECT_ENUM(Kick, Null, Instant, EndOfNight)
enum class Warning { Null, Public, Private };
REFLECT_ENUM(Warning, Null, Public, Private)
enum class Silent { Null, Silent };
// The enum and its variant share a name. Scoping keeps them apart: the value is Silent::Silent.
REFLECT_ENUM(Silent, Null, Silent)
enum class Skip { Null, Player };
REFLECT_ENUM(Skip, Null, Player)
enum class VotePermission { Null, VotePermission };
REFLECT_ENUM(VotePermission, Null, VotePermission)
enum class SpeakPermission { Null, SpeakPermission };
REFLECT_ENUM(SpeakPermission, Null, SpeakPermission)
enum class Rate { Null, GodReport, GodActScore, GodOverallScore };
REFLECT_ENUM(Rate, Null, GodReport, GodActScore, GodOverallScore)
enum class SetupLobby { Group, FriendlyMatch };
// Has no Null, so a zero-initialized value is already Group, and ComponentAbstract, which needs
// TIdentifier::Null, cannot be built on this enum.
REFLECT_ENUM(SetupLobby, Group, FriendlyMatch)
enum class GroupMatchRowItemStatus { Null, Spectate, JoinLobby, LobbyIsFull };
REFLECT_ENUM(GroupMatchRowItemStatus, Null, Spectate, JoinLobby, LobbyIsFull)

}  // namespace dezaz::social::Identifiers
