/*
 * Pairs each inbox request with the type that parses its reply, so that a sender names a request
 * and gets records back. Lists and single mails share InboxPathOf, where the access type picks the
 * path. The lists are parsed here, while a single mail is handed on as raw JSON.
 */
#pragma once

#include "meta/inbox/InboxData.h"
#include "server/request/GeneralPurposeMainServerRequest.h"

namespace dezaz::meta {

struct InboxSummaryResponseData {
    explicit InboxSummaryResponseData(const JsonNode& reply) : SummaryDatas(ReadInboxSummary(reply)) {
        Expect(reply.IsObject(), "The inbox's summary is no object");
    }
    std::vector<SummaryData> SummaryDatas;
};

struct InboxSummaryRequest final : server::GeneralPurposeMainServerRequest<InboxSummaryResponseData> {
    InboxSummaryRequest() : GeneralPurposeMainServerRequest(Get("/api/inbox/summary/")) {}
};

constexpr const char* InboxPathOf(MailAccessType access) {
    return access == MailAccessType::Private ? "/api/inbox/private/" : "/api/inbox/public/";
}

template <MailAccessType access>
struct InboxResponseData {
    // The access type comes from the path that was asked, so ReadInboxData is told it and need not
    // find it in the entry.
    explicit InboxResponseData(const JsonNode& reply) {
        Expect(reply.IsArray(), "The mails are no list");
        for (const JsonNode& mail : reply.Items()) InboxDatas.push_back(ReadInboxData(mail, access));
    }
    std::vector<InboxData> InboxDatas;
};

template <MailAccessType access>
struct MassagesRequest final : server::GeneralPurposeMainServerRequest<InboxResponseData<access>> {
    MassagesRequest() : MassagesRequest::GeneralPurposeMainServerRequest(MassagesRequest::Get(InboxPathOf(access))) {}
};

using PublicMassagesRequest = MassagesRequest<MailAccessType::Public>;
using PrivateMassagesRequest = MassagesRequest<MailAccessType::Private>;

// Keeps the raw node, as this type does not know the access that ReadInboxData needs; InboxManager
// parses it with the key's.
struct InboxResponseDetailData {
    explicit InboxResponseDetailData(const JsonNode& reply) : mail(reply) {}
    JsonNode mail;
};

// Unlike the lists' paths, this one has no last slash.
struct MassageDetailRequest final : server::GeneralPurposeMainServerRequest<InboxResponseDetailData> {
    // Private mail 12 gives "/api/inbox/private/12".
    explicit MassageDetailRequest(MessageRead key)
        : GeneralPurposeMainServerRequest(Get(InboxPathOf(key.mail_access_type) + ToText(key.id))) {}
};

}  // namespace dezaz::meta
