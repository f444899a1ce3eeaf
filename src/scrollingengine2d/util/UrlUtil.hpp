// Paths between the files of a scene, written with '/'.
#pragma once

#include <string>
#include <string_view>

namespace scrolling::UrlUtil {

std::string RemoveQueryString(std::string_view url);
// With the '/' behind it; empty for a file without a folder.
std::string GetParent(std::string_view url);
// Takes every "../" out by going up.
std::string ResolvePath(std::string_view url);

}  // namespace scrolling::UrlUtil
