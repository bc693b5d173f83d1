/*
 * Keeps the help cards from the configuration and falls back to built-in Persian ones. ApplyConfig
 * replaces both lists, and each getter decides for its own list, so one may come from the server
 * while the other is built in. Before the first ApplyConfig both getters give the built-in cards.
 */
#include "rooms/service/RoomInfoService.h"

#include "engine/reflect/Reflect.h"

namespace dezaz::rooms {

REFLECT(RoomInfo, Title, Description)

void RoomInfoService::ApplyConfig(const JsonNode& roomConfig) {
    // A list that cannot be read becomes empty. It then also displaces the cards of an earlier
    // configuration, and the getter returns to the built-in ones.
    createRoomInfo_ = FromJson<std::vector<RoomInfo>>(roomConfig["createRoomInfo"]).ValueOr({});
    roomListInfo_ = FromJson<std::vector<RoomInfo>>(roomConfig["roomListInfo"]).ValueOr({});
}

std::vector<RoomInfo> RoomInfoService::GetCreateRoomInfo() const {
    // An empty list from the server counts as none, so the server can replace these cards but not
    // remove them.
    if (!createRoomInfo_.empty()) return createRoomInfo_;
    return {
        {"انتخاب نام اتاق",
         "استفاده از نامهای نامناسب یا نامرتبط، از جمله موارد سیاسی، غیراخلاقی و هر عنوانی که بیرون از فضای بازی باشد، مجاز نیست."},
        {"انتخاب رمز اتاق",
         "با انتخاب این گزینه، اتاق شما خصوصی میشود و بازیکنان تنها با داشتن رمز، دعوت دوستان یا تایید درخواست ورود میتوانند وارد شوند."},
    };
}

std::vector<RoomInfo> RoomInfoService::GetRoomListInfo() const {
    if (!roomListInfo_.empty()) return roomListInfo_;
    return {
        {"بازی با دوستان",
         "بخش «بازی با دوستان» رو حسابی ارتقا دادیم تا دور هم جمع شدن و بازی کردن خیلی راحتتر و جذابتر بشه! با «اتاقهای بازی»، حالا کنترل همهچیز دست خودتونه."},
        {"تغییرات جدید",
         "ساخت اتاق دلخواه: میتونید اتاقتون رو به صورت «عمومی» یا «خصوصی» بسازید. کسی که اتاق رو میسازه، میزبان میشه و همهکارهی اتاقه.\n"
         "جمع کردن تیم: دوستاتون رو مستقیماً دعوت کنید. اگر هم اتاقتون عمومی باشه، بقیه بازیکنها میتونن اتاق رو جستجو کنن و به جمعتون اضافه بشن.\n"
         "گپ و هماهنگی قبل از مسابقه: قبل از اینکه وارد بازی بشید، میتونید تو خود اتاق با هم صحبت کنید.\n"
         "شروع بازی: وقتی همه آماده بودن، میزبان میتونه بازی رو شروع کنه!\n"
         "آمادهاید اتاقها رو امتحان کنید؟"},
    };
}

// Pairs each tab's title with the filter it stands for; the order here is the order of the
// returned tabs.
std::vector<RoomListTab> RoomListTabs() {
    using enum RoomListTabType;
    return {{"کلی", All}, {"آماده بازی", ReadyToPlay}, {"VIP", Vip}, {"ناظر", WithGod}};
}

}  // namespace dezaz::rooms
