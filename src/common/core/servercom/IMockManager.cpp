/*
 * Matches prepared answers to requests by their aliases without the endings, and hands each out
 * once, in the order they were added.
 */
#include "common/core/servercom/IMockManager.hpp"

#include <algorithm>

namespace common {

namespace {

// "PingRequest" and "PingResponse" are about the same thing.
std::string_view SubjectOf(const platform::Record& message, std::string_view end) {
    const std::string_view name = message.GetRecordType().Alias();
    return name.ends_with(end) ? name.substr(0, name.size() - end.size()) : name;
}

}  // namespace

MockResponse MockSession::RetrieveException(const AbstractRequest& request) {
    // Every element needs `mockedData` here, as it is dereferenced for its name.
    const auto found = std::ranges::find(mElements, SubjectOf(request, "Request"), [](const auto& element) {
        return SubjectOf(*element.mockedData, "Response");
    });
    if (found == mElements.end()) return {};
    // Copied first, since `erase` makes `found` invalid.
    const MockResponse element = *found;
    mElements.erase(found);
    return element;
}

}  // namespace common
