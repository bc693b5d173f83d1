/*
 * Declares the events that SubmitSupporterPanel sends once a submission is accepted; some are bare
 * markers, others carry a text id.
 */
#pragma once

#include "foundation/app/MicroEvents.h"

namespace dezaz::meta {

struct SupportSubmissionWithReplyEvent final : foundation::GameMicroEvent {};
struct SupportSubmissionWithMentionEvent final : foundation::GameMicroEvent {};
struct SupportSubmissionFromDraftEvent final : foundation::GameMicroEvent {};

// The id is the relation's slug without spaces, such as "crown".
struct SupportSubmissionWithRelationSignEvent final
    : foundation::micro_events::WithCustomId<foundation::GameMicroEvent> {
    using WithCustomId::WithCustomId;
};

// Named by tier and slug: "3:gold".
struct SupportSubmissionWithSpecificTypeEvent final
    : foundation::micro_events::WithCustomId<foundation::GameMicroEvent> {
    using WithCustomId::WithCustomId;
};

}  // namespace dezaz::meta
