/*
 * Plays the server's side of the inbox: it stores mails in the world's state and answers the
 * summary, list and detail routes. Public mails lie under the player id toEverybody, private ones
 * under their owner's. The three routes read through MailsFor, so they agree on which mails have
 * expired and on how times are written. The sample mails and the welcome mail are registered as
 * content and go through the same posting code as PostMail.
 */
#include "meta/inbox/standin/Mails.h"

#include "engine/base/Strings.h"
#include "standin/backend/RouteHelpers.h"
#include "standin/backend/Routes.h"
#include "standin/backend/SampleContent.h"

namespace dezaz::standin {

namespace {

void PostMailAt(World& world, int playerId, JsonNode mail, DateTime time) {
    // Two counters, so a public and a private mail can bear the same number; clients have to
    // compare the access type as well.
    const int id = world.NextId(playerId == toEverybody ? "public_mail" : "private_mail");
    mail.Set("id", id);
    mail.Set("created_at", time.ToIso());
    StateOfPlayer(world, "inbox", playerId).Set(ToText(id), std::move(mail));
}

// Those that have not expired, with their times as the asker's clock shows them.
JsonNode MailsFor(World& world, const Request& request, std::string_view access) {
    Require(access == "public" || access == "private", 404);
    // A missing or unreadable header counts as 0 and larger offsets are cut: "3.5" gives three and
    // a half hours, "20" gives 14.
    const double hours = std::clamp(ParseDouble(request.headers.Get("time-zone-offset")).value_or(0), -14.0, 14.0);
    JsonNode mails = JsonNode::Array();
    for (JsonNode mail : ValuesOf(StateOfPlayer(world, "inbox", access == "public" ? toEverybody : request.playerId))) {
        // Compared before the times are rewritten below. A mail without a readable end stays, and
        // one that ends exactly now is left out.
        if (const auto end = DateTime::Parse(mail["expiration_date"].AsString()); end && *end <= world.Now()) continue;
        for (const char* key : {"created_at", "expiration_date"}) {
            if (const auto time = DateTime::Parse(mail[key].AsString()))
                mail.Set(key, time->ToIso(TimeSpan::FromHours(hours)));
        }
        mails.Add(std::move(mail));
    }
    return mails;
}

// Built from the same filtered mails as the lists. The client compares the summary's keys with
// those it holds, so an id that only one of them had would make it download again.
Reply GetInboxSummary(World& world, const Request& request) {
    JsonNode summary;
    for (const char* access : {"public", "private"}) {
        const JsonNode mails = MailsFor(world, request, access);
        JsonNode& entries = summary.Set(access, JsonNode::Array());
        for (const JsonNode& mail : mails.Items())
            entries.Add({{"id", mail["id"]}, {"is_mandatory", mail["is_mandatory"].AsBool()}});
    }
    return summary;
}

Reply ListMails(World& world, const Request& request) {
    return MailsFor(world, request, request.Parameter("access"));
}

Reply GetMail(World& world, const Request& request) {
    // Searches the filtered mails, so an expired one is answered as not found even if its number
    // is right.
    const JsonNode mails = MailsFor(world, request, request.Parameter("access"));
    for (const JsonNode& mail : mails.Items()) {
        if (mail["id"].AsInt() == request.NumberParameter("id")) return mail;
    }
    return Reply::NotFound();
}

const Routes inboxRoutes{
    {"GET /api/inbox/summary/", Access::Player, GetInboxSummary},
    {"GET /api/inbox/{access}/", Access::Player, ListMails},
    {"GET /api/inbox/{access}/{id}", Access::Player, GetMail},
};

// With a button that closes it, after one of another function if that has a text.
JsonNode SampleMail(int category, const char* title, const char* description, const char* buttonText = nullptr,
                    int function = 0) {
    // With a button text the mail gets two buttons, the special one first; without it just the
    // closing one.
    JsonNode buttons;
    if (buttonText) buttons.Add({{"button_function", function}, {"button_color", 2}, {"button_text", buttonText}});
    buttons.Add({{"button_function", 0}, {"button_color", 0}, {"button_text", "باشه"}});
    return {{"name", "شهرداری"},
            {"title", title},
            {"description", description},
            {"config",
             {{"category", category},
              {"url_link", "https://news.invalid/"},
              {"timer_left_text", "زمان باقی‌مانده:"},
              {"button", buttons}}}};
}

void PostSampleMails(World& world) {
    // Sets the creation time back, which gives the samples a fixed order in the mailbox: the one
    // from 1 day ago stands above those from 3, 6 and 12.
    const auto post = [&](double daysAgo, const JsonNode& mail) {
        PostMailAt(world, toEverybody, mail, world.Now() - TimeSpan::FromDays(daysAgo));
    };
    post(
        12,
        SampleMail(
            2, "تازه‌های این نسخه",
            "میز بازی روان‌تر شده، صدای بازیکن‌ها واضح‌تر می‌رسد و چند استیکر تازه به فروشگاه آمده است.",
            "بیشتر بخوان", 1));
    post(
        6,
        SampleMail(
            4, "قانون شهر",
            "توهین و لو دادن نقش، بازی را برای همه خراب می‌کند و محرومیت دارد.",
            "دلایل گزارش", 3));
    post(3, SampleMail(5, "برترین‌های هفته",
                       "جدول این هفته باز شد. بازی کن، جام جمع کن و نامت را بالای شهر بنویس."));
    JsonNode repairs = SampleMail(
        0, "تعمیرات شبانه",
        "بامداد جمعه شهر برای نیم ساعت تعطیل است. پیش از آن بازی‌ات را تمام کن.");
    // The one sample with an end. Soon after seeding, a little less than five days are left, which
    // the popup shows as four.
    repairs.Set("expiration_date", (world.Now() + TimeSpan::FromDays(5)).ToIso());
    post(1, repairs);
}

// Goes to one player and is stamped with the present time, so it stands above the samples seeded
// with earlier dates.
void PostWelcomeMail(World& world, int playerId) {
    PostMail(world, playerId,
             SampleMail(3, "به شهر خوش آمدی", "کد WELCOME را در بخش کد هدیه بنویس و سکه و الماس بگیر.", "کد هدیه", 2));
}

// Hands both functions over under the name "inbox"; nothing else in this code calls them.
const SampleContent sampleMails("inbox", {.seed = PostSampleMails, .welcome = PostWelcomeMail});

}  // namespace

// Expects the mail without "id" and "created_at", as both are set here and would be overwritten.
void PostMail(World& world, int playerId, JsonNode mail) {
    PostMailAt(world, playerId, std::move(mail), world.Now());
}

}  // namespace dezaz::standin
