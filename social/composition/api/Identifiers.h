#pragma once

#include "engine/reflect/Enum.h"

// The variants of each action. Templates name them, and Null stands for none.
namespace dezaz::social::Identifiers {

enum class CreateTab { Null, Friends, Groups, RevuzUvRandom, RevuzUvGroup };
REFLECT_ENUM(CreateTab, Null, Friends, Groups, RevuzUvRandom, RevuzUvGroup)
enum class Identifier_ExpandCollapseListBtn { Null, Requests, Friend, PlayMate, Group, GroupRequests };
REFLECT_ENUM(Identifier_ExpandCollapseListBtn, Null, Requests, Friend, PlayMate, Group, GroupRequests)
enum class Identifier_FriendTabItemType {
    Null,
    Requests,
    Friend,
    PlayMate,
    RequestEmpty,
    FriendEmpty,
    PlayMateEmpty,
    GroupsEmpty,
    Group,
    GroupRequests
};
REFLECT_ENUM(Identifier_FriendTabItemType, Null, Requests, Friend, PlayMate, RequestEmpty, FriendEmpty, PlayMateEmpty,
             GroupsEmpty, Group, GroupRequests)
enum class Identifier_Menu { Null, ChatMoreMenu, Friends, ChatRoom, GroupMember };
REFLECT_ENUM(Identifier_Menu, Null, ChatMoreMenu, Friends, ChatRoom, GroupMember)
enum class RefreshFriendTab { Null, Social, Group };
REFLECT_ENUM(RefreshFriendTab, Null, Social, Group)
enum class Identidier_MenuItem {
    Null,
    RemoveFriend,
    RemoveHistory,
    PinUnpin,
    PinUnpinChatRoom,
    Promote,
    Demote,
    Kick,
    Nickname
};
REFLECT_ENUM(Identidier_MenuItem, Null, RemoveFriend, RemoveHistory, PinUnpin, PinUnpinChatRoom, Promote, Demote, Kick,
             Nickname)
enum class PinUnpinPlayer { Null, Social };
REFLECT_ENUM(PinUnpinPlayer, Null, Social)
enum class Identifier_RefreshSocialData { Null, Friends, Leaderboard, Chats, Groups };
REFLECT_ENUM(Identifier_RefreshSocialData, Null, Friends, Leaderboard, Chats, Groups)
enum class SetupSocialTabItem { Null, Social, Group };
REFLECT_ENUM(SetupSocialTabItem, Null, Social, Group)
enum class ChatView { Null, Social, Group };
REFLECT_ENUM(ChatView, Null, Social, Group)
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
REFLECT_ENUM(GroupBtn, Null, EditName, Search, EditNameSetting, UpdateGroup, DeleteGroup, OpenSettingPanel,
             SearchInGroupTab, CreateGroupInGroupTab, AcceptInvitation, DeclineInvitation, CreateLobby, OpenChatBox,
             OpenChoseStickers, OpenGroupMatches, OpenGiftsTab, OpenAddMember, GroupProfileJoinOpen,
             GroupProfileJoinRequestOnly, GroupProfileJoinClose, GroupProfileLeave, JoinLobbyInGroupMatch,
             ConfirmChangeAvatar, OpenAvatarChange, OpenRoadmap, SpectateMatchInGroupMatch, SaveGroupShop)
enum class SetupProfile { Null, Group };
REFLECT_ENUM(SetupProfile, Null, Group)
enum class SetupChooseSticker { Null, Group };
REFLECT_ENUM(SetupChooseSticker, Null, Group)
enum class RefreshSocialTabByScroll { Null, Friends, Groups, RevuzUv };
REFLECT_ENUM(RefreshSocialTabByScroll, Null, Friends, Groups, RevuzUv)
enum class InitializeChatlist { Null, Social, Group };
REFLECT_ENUM(InitializeChatlist, Null, Social, Group)
enum class Identifier_ShowProfile { Null, ChatView, SocialLeaderboard, GroupView, GroupMemberView };
REFLECT_ENUM(Identifier_ShowProfile, Null, ChatView, SocialLeaderboard, GroupView, GroupMemberView)
enum class SetupMessage { Null, System, Donation };
REFLECT_ENUM(SetupMessage, Null, System, Donation)
enum class SetupGroupMatch { Null, Group };
REFLECT_ENUM(SetupGroupMatch, Null, Group)
enum class SetupNotification { Null, Group };
REFLECT_ENUM(SetupNotification, Null, Group)
enum class GroupChatBtn { Null, JoinLobby };
REFLECT_ENUM(GroupChatBtn, Null, JoinLobby)
enum class Reward { Null, Searchable, Sticker, Coin, CustomLobby, PermanentOffer, TimeLimitedOffer };
REFLECT_ENUM(Reward, Null, Searchable, Sticker, Coin, CustomLobby, PermanentOffer, TimeLimitedOffer)
enum class DonationHistory { Null, Group };
REFLECT_ENUM(DonationHistory, Null, Group)
enum class DonationLeaderboard { Null, Group };
REFLECT_ENUM(DonationLeaderboard, Null, Group)
enum class GroupProfileBtn { Null, Nickname, Shop, Achievements };
REFLECT_ENUM(GroupProfileBtn, Null, Nickname, Shop, Achievements)
enum class Roadmap { Null, Group };
REFLECT_ENUM(Roadmap, Null, Group)
enum class SetupShop { Null, Group };
REFLECT_ENUM(SetupShop, Null, Group)
enum class SetupShopPanel { Null, VIP, Banner, Avatar, Sticker };
REFLECT_ENUM(SetupShopPanel, Null, VIP, Banner, Avatar, Sticker)
enum class Save { Null, GroupShop };
REFLECT_ENUM(Save, Null, GroupShop)
enum class SetupItem { Null, GroupShopAvatar, GroupShopBanner, GroupShopVIP, GroupShopSticker };
REFLECT_ENUM(SetupItem, Null, GroupShopAvatar, GroupShopBanner, GroupShopVIP, GroupShopSticker)
enum class SelectItem { Null, GroupBannerInShop, GroupAvatarInShop };
REFLECT_ENUM(SelectItem, Null, GroupBannerInShop, GroupAvatarInShop)
enum class HandleItemSelection { Null, GroupAvatarPanel, GroupBannerPanel };
REFLECT_ENUM(HandleItemSelection, Null, GroupAvatarPanel, GroupBannerPanel)
enum class BuyShopPackage { Null, GroupShop };
REFLECT_ENUM(BuyShopPackage, Null, GroupShop)
enum class Show { Null, Popup };
REFLECT_ENUM(Show, Null, Popup)
enum class Paginate { Null, ChatView, GroupView, RevuzUvRandom, RevuzUvGroup };
REFLECT_ENUM(Paginate, Null, ChatView, GroupView, RevuzUvRandom, RevuzUvGroup)
enum class SetupRevuzUvItem { Null, Random, Group };
REFLECT_ENUM(SetupRevuzUvItem, Null, Random, Group)
enum class SetupPlayer { Null, RevuzUv };
REFLECT_ENUM(SetupPlayer, Null, RevuzUv)
enum class Kick { Null, Instant, EndOfNight };
REFLECT_ENUM(Kick, Null, Instant, EndOfNight)
enum class Warning { Null, Public, Private };
REFLECT_ENUM(Warning, Null, Public, Private)
enum class Silent { Null, Silent };
REFLECT_ENUM(Silent, Null, Silent)
enum class Skip { Null, Player };
REFLECT_ENUM(Skip, Null, Player)
enum class VotePermission { Null, VotePermission };
REFLECT_ENUM(VotePermission, Null, VotePermission)
enum class SpeakPermission { Null, SpeakPermission };
REFLECT_ENUM(SpeakPermission, Null, SpeakPermission)
enum class SetActive { Null, GodAbility, GodVoice, GodPanel };
REFLECT_ENUM(SetActive, Null, GodAbility, GodVoice, GodPanel)
enum class SetData { Null, GodPresenter };
REFLECT_ENUM(SetData, Null, GodPresenter)
enum class Rate { Null, GodReport, GodActScore, GodOverallScore };
REFLECT_ENUM(Rate, Null, GodReport, GodActScore, GodOverallScore)
enum class SetupLobby { Group, FriendlyMatch };
REFLECT_ENUM(SetupLobby, Group, FriendlyMatch)
enum class GroupMatchRowItemStatus { Null, Spectate, JoinLobby, LobbyIsFull };
REFLECT_ENUM(GroupMatchRowItemStatus, Null, Spectate, JoinLobby, LobbyIsFull)
enum class SendSocialRequest { Null, SendFirendRequest, SendAddMemberRequest };
REFLECT_ENUM(SendSocialRequest, Null, SendFirendRequest, SendAddMemberRequest)
enum class ChatRoomItemView { Null, Social };
REFLECT_ENUM(ChatRoomItemView, Null, Social)

}  // namespace dezaz::social::Identifiers
