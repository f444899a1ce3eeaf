/*
 * Works on paths as plain text, without looking at the disk; a folder ends in a slash.
 * `ResolvePath` uses `GetParent` to take away one folder for each "../".
 */
#include "scrollingengine2d/util/UrlUtil.hpp"

namespace scrolling::UrlUtil {

namespace {

constexpr std::string_view UP = "../";

}  // namespace

std::string RemoveQueryString(std::string_view url) { return std::string(url.substr(0, url.rfind('?'))); }

// "a/b/c.xml" gives "a/b/", "a/b/" gives "a/", "c.xml" gives "", and "" gives "../".
std::string GetParent(std::string_view url) {
    const std::string path = RemoveQueryString(url);
    // Above a path that only leads up, there is no folder to take away.
    std::string_view named = path;
    while (named.ends_with(UP)) named.remove_suffix(UP.size());
    if (named.empty()) return path + std::string(UP);
    if (path.size() < 2) return "";
    // The search starts before the last character, so that a folder's own closing slash isn't
    // found.
    const std::size_t slash = path.rfind('/', path.size() - 2);
    return slash == std::string::npos ? "" : path.substr(0, slash + 1);
}

// "a/b/../../c.xml" goes from "a/b/" over "a/" to "c.xml". A "../" with no folder before it stays.
std::string ResolvePath(std::string_view url) {
    std::size_t up = url.find(UP);
    std::string result(url.substr(0, up));
    while (up != std::string_view::npos) {
        const std::size_t begin = up + UP.size();
        up = url.find(UP, begin);
        result = GetParent(result) +
                 std::string(url.substr(begin, up == std::string_view::npos ? up : up - begin));
    }
    return result;
}

}  // namespace scrolling::UrlUtil
