/*
 * Answers the request for report reasons from fixed tables. With a non-empty "t" in the query the
 * answer is a short table with one punishment level to a reason; without it, the full table, where
 * the levels grow longer. One helper builds the entries of both, so they have the same fields.
 */
#include "standin/backend/Routes.h"

namespace dezaz::standin {
namespace {

JsonNode ReportReason(int code, const char* name, const char* description, const char* punishment,
                      std::initializer_list<const char*> durations) {
    JsonNode levels = JsonNode::Array();
    // The level is the size before the entry is added, plus one: the durations "01:00:00", "1
    // 00:00:00" and "7 00:00:00" become levels 1, 2 and 3.
    for (const char* duration : durations) levels.Add({{"level", levels.Size() + 1}, {"block_duration", duration}});
    // The code doubles as id and index, so the gap at 5 shows in both.
    return {{"id", code},
            {"index", code},
            {"name", name},
            {"description", description},
            {"related_punishment", punishment},
            {"punishment_levels", levels}};
}

// The table of a server-run match finds three of these by their names, so their spelling matters.
JsonNode ReasonsAtTheTable(std::string_view reported) {
    // Only the exact value "god" gets the single reason 11; any other text gets the six below.
    if (reported == "god") return JsonNode::Array({ReportReason(11, "رفتار نا عادلانه", "", "block", {"1 00:00:00"})});
    return JsonNode::Array({
        ReportReason(0, "اسم نامناسب", "", "block", {"01:00:00"}),
        ReportReason(1, "ترک کردن بازی", "", "block", {"00:10:00"}),
        ReportReason(2, "توهین و بی احترامی", "", "block", {"03:00:00"}),
        ReportReason(3, "مغایرت سنی", "", "wrong_age", {"7 00:00:00"}),
        ReportReason(4, "رفتار نامناسب", "", "block", {"00:30:00"}),
        ReportReason(6, "اطلاق نقش", "", "block", {"01:00:00"}),
    });
}

Reply GetReportReasons(World&, const Request& request) {
    if (!request.Query("t").empty()) return ReasonsAtTheTable(request.Query("t"));
    return JsonNode::Array({
        ReportReason(0, "نام نامناسب", "نام بازیکن توهین‌آمیز است", "block",
                     {"01:00:00", "1 00:00:00", "7 00:00:00"}),
        ReportReason(1, "ترک بازی", "بازیکن بازی را نیمه‌کاره رها کرد", "block",
                     {"00:10:00", "01:00:00", "12:00:00", "3 00:00:00"}),
        ReportReason(2, "توهین و بی‌احترامی", "بازیکن به دیگران توهین کرد", "block",
                     {"03:00:00", "2 00:00:00", "10 00:00:00", "31 00:00:00", "90 00:00:00"}),
        ReportReason(3, "رده‌ی سنی نادرست", "تغییر رده ", "wrong_age", {"7 00:00:00", "60 00:00:00"}),
        ReportReason(4, "بازی مخرب", "بازیکن عمداً به ضرر تیمش بازی کرد", "block",
                     {"00:30:00", "06:00:00", "3 00:00:00", "14 00:00:00"}),
        ReportReason(6, "افشای نقش", "بازیکن نقش خودش یا دیگری را لو داد", "block",
                     {"01:00:00", "1 00:00:00", "7 00:00:00", "31 00:00:00"}),
    });
}

// The path is listed with and without its closing slash, and both lead to the same answer.
const Routes reportReasonRoutes{
    {"GET /api/reason/", Access::Player, GetReportReasons},
    {"GET /api/reason", Access::Player, GetReportReasons},
};

}  // namespace
}  // namespace dezaz::standin
