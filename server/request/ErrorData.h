#pragma once

#include <string>

namespace dezaz::server {

// The log's record of a failed exchange. Those who read the logs expect all members, though only five are filled.
struct ClientErrorData {
    std::string url, lastUrl, requestBody, lastRequestBody, response, lastResponse, gamePage, playerId, ip;
    int requestNumber = 0;
};

struct ErrorData {
    ClientErrorData clientData;
    std::string sendData, response, stackTrace, message, url, error;
    int statusCode = 0;
};

}  // namespace dezaz::server
