// What HTTP status codes mean, for reports, and after which of them a load is tried again.
#pragma once

#include <algorithm>
#include <cstdint>
#include <string_view>

namespace tovra {

// One row of the table below. The description is a view, so its text must outlive the row, as
// string literals do. The flag defaults to true and no row of the table sets it, so at the start
// every code speaks for another try, even 200 or 404.
struct HttpCode {
    std::int32_t codeId;
    std::string_view description;
    bool isNeedToReload = true;  // may be changed at any time, for all loads to come
};

namespace EHttpCode {

// Being inline, this is one table for the whole program, and it is not const: a flag changed here
// counts for every later call of IsNeedToReload. The rows may stand in any order, as the search
// goes through them one by one, but a code must not come twice, because the second row would never
// be found.
inline HttpCode ALL[] = {
    {100, "Continue"},
    {101, "Switching Protocols"},
    {102, "Processing (WebDAV; RFC 2518)"},
    {200, "OK"},
    {201, "Created"},
    {202, "Accepted"},
    {203, "Non-Authoritative Information (since HTTP/1.1)"},
    {204, "No Content"},
    {205, "Reset Content"},
    {206, "Partial Content"},
    {207, "Multi-Status (WebDAV; RFC 4918)"},
    {208, "Already Reported (WebDAV; RFC 5842)"},
    {226, "IM Used (RFC 3229)"},
    {300, "Multiple Choices"},
    {301, "Moved Permanently"},
    {302, "Found"},
    {303, "See Other (since HTTP/1.1)"},
    {304, "Not Modified"},
    {305, "Use Proxy (since HTTP/1.1)"},
    {306, "Switch Proxy"},
    {307, "Temporary Redirect (since HTTP/1.1)"},
    {308, "Permanent Redirect (approved as experimental RFC)[12]"},
    {400, "Bad Request"},
    {401, "Unauthorized"},
    {402, "Payment Required"},
    {403, "Forbidden"},
    {404, "Not Found"},
    {405, "Method Not Allowed"},
    {406, "Not Acceptable"},
    {407, "Proxy Authentication Required"},
    {408, "Request Timeout"},
    {409, "Conflict"},
    {410, "Gone"},
    {411, "Length Required"},
    {412, "Precondition Failed"},
    {413, "Request Entity Too Large"},
    {414, "Request-URI Too Long"},
    {415, "Unsupported Media Type"},
    {416, "Requested Range Not Satisfiable"},
    {417, "Expectation Failed"},
    {418, "I'm a teapot (RFC 2324)"},
    {420, "Enhance Your Calm (Twitter)"},
    {422, "Unprocessable Entity (WebDAV; RFC 4918)"},
    {423, "Locked (WebDAV; RFC 4918)"},
    {424, "Failed Dependency (WebDAV; RFC 4918)"},
    {425, "Unordered Collection (Internet draft)"},
    {426, "Upgrade Required (RFC 2817)"},
    {428, "Precondition Required (RFC 6585)"},
    {429, "Too Many Requests (RFC 6585)"},
    {431, "Request Header Fields Too Large (RFC 6585)"},
    {444, "No Response (Nginx)"},
    {449, "Retry With (Microsoft)"},
    {450, "Blocked by Windows Parental Controls (Microsoft)"},
    {451, "Unavailable For Legal Reasons (Internet draft)"},
    {494, "Request Header Too Large (Nginx)"},
    {495, "Cert Error (Nginx)"},
    {496, "No Cert (Nginx)"},
    {497, "HTTP to HTTPS (Nginx)"},
    {499, "Client Closed Request (Nginx)"},
    {500, "Internal Server Error"},
    {501, "Not Implemented"},
    {502, "Bad Gateway"},
    {503, "Service Unavailable"},
    {504, "Gateway Timeout"},
    {505, "HTTP Version Not Supported"},
    {506, "Variant Also Negotiates (RFC 2295)"},
    {507, "Insufficient Storage (WebDAV; RFC 4918)"},
    {508, "Loop Detected (WebDAV; RFC 5842)"},
    {509, "Bandwidth Limit Exceeded (Apache bw/limited extension)"},
    {510, "Not Extended (RFC 2774)"},
    {511, "Network Authentication Required (RFC 6585)"},
    {598, "Network read timeout error (Unknown)"},
    {599, "Network connect timeout error (Unknown)"},
    {999, "Default Code Not Changed"},
};

// Null for a code that nobody has defined.
inline HttpCode* GetHttpCodeByCodeId(std::int32_t code) {
    // Compares the codeId of each row and gives a pointer into the table itself, not a copy, so a
    // caller can change the flag through it.
    auto* const found = std::ranges::find(ALL, code, &HttpCode::codeId);
    // The search gives the end of the table when nothing matches, which must not be read as a row.
    // So 404 gives its row, and 432 gives null.
    return found == std::end(ALL) ? nullptr : found;
}

// Whether to try again after this code. A code that nobody has defined speaks for it.
inline bool IsNeedToReload(std::int32_t code) {
    // Looked up anew at each call, so that a flag changed meanwhile counts at once. A status of 0,
    // which is not in the table, gives true.
    const HttpCode* const known = GetHttpCodeByCodeId(code);
    return !known || known->isNeedToReload;
}

}  // namespace EHttpCode

}  // namespace tovra
