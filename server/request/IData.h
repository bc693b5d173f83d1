#pragma once

namespace dezaz::server {

// Marks the records that requests hand to their callers. As a request's own response type it means that the reply's
// body is not read.
struct IData {};

}  // namespace dezaz::server
