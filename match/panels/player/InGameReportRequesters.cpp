/*
 * Talks to the backend for the report popup: one service fetches the reasons, the other posts a
 * finished report. The reasons come as two named lists, each kept after its first successful
 * fetch, and are joined and filtered anew for each call. A failure does not reach the caller as an
 * error: it turns into an empty list for the reasons, and into a log entry and false for a report.
 */
#include "match/panels/player/InGameReportRequesters.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/reflect/Json.h"
#include "engine/reflect/Reflect.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"

namespace dezaz::match {

REFLECT(InGameReportOption, Id, Uuid, Name, Index, Description)

namespace {

using ReportOptions = std::vector<InGameReportOption>;

struct ReportOptionModel : server::IData {
    explicit ReportOptionModel(const JsonNode& node) : Options(*FromJson<ReportOptions>(node)) {}
    ReportOptions Options;
};

struct InGameReportOptionsGetterRequest final : server::GeneralPurposeMainServerRequest<ReportOptionModel> {
    explicit InGameReportOptionsGetterRequest(const std::string& list)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/reason/?t={}", list))) {
        SetHandleError(false);
    }
};

struct InGameReportRequest final : server::GeneralPurposeMainServerRequest<> {
    // Reporter is not among the fields sent; the match id comes separately because the report
    // itself does not hold it.
    InGameReportRequest(const SubmitReportDto& report, const std::string& matchId)
        : GeneralPurposeMainServerRequest(Post("/api/report/", {{"description", report.Description},
                                                                {"reported", report.Reported},
                                                                {"match_uuid", matchId},
                                                                {"reason", ToJson(report.Reasons)}})) {
        SetHandleError(false);
    }
};

class InGameReportOptionsGetterRequesterImplementation final : public Object,
                                                               public InGameReportOptionsGetterRequestService {
    Task<ReportOptions> GetOrSendRequest(bool isIncludeGod) override {
        // GetList hands out a copy, so appending, moving and erasing here leave the kept lists
        // whole for the next call.
        ReportOptions options = co_await GetList("player");
        for (InGameReportOption& option : co_await GetList("god")) options.push_back(std::move(option));
        // Both lists are always joined, and one reason is then dropped by its exact name. For the
        // game master that is the one about attributing a role, so the presenter never asks for a
        // role when he is the target. For a player it is the one about unfair behaviour.
        const std::string_view unfitting = isIncludeGod ? "اطلاق نقش" : "رفتار نا عادلانه";
        std::erase_if(options, [&](const InGameReportOption& option) { return option.Name == unfitting; });
        co_return options;
    }

    Task<ReportOptions> GetList(std::string name) {
        // Tests for the name and not for entries, so a list that the server sent empty is kept as
        // well.
        if (lists_.contains(name)) co_return lists_[name];
        const auto reply = co_await server::Send<InGameReportOptionsGetterRequest>(name);
        // Leaves lists_ alone, otherwise one failed request would hide the reasons for as long as
        // this service lives.
        if (!reply) co_return ReportOptions();
        co_return lists_[name] = reply->Options;
    }

    std::map<std::string, ReportOptions> lists_;
};

class InGameReportSubmitRequestImplementation final : public Object, public InGameReportSubmitRequesterService {
    Task<bool> SendRequest(SubmitReportDto report, std::string matchId) override {
        const auto reply = co_await server::Send<InGameReportRequest>(report, matchId);
        // The message is read only on failure; the caller learns no more than true or false.
        if (!reply) Log::Error("Failed to send report {}", reply.Message());
        co_return static_cast<bool>(reply);
    }
};

}  // namespace

PLAIN_INSTALLER(InGameReportOptionsGetterRequesterImplementation_Installer,
                InGameReportOptionsGetterRequesterImplementation)
PLAIN_INSTALLER(InGameReportSubmitRequestImplementation_Installer, InGameReportSubmitRequestImplementation)

}  // namespace dezaz::match
