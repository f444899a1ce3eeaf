// Paths between the files of a scene, written with '/'.
#pragma once

#include <string>
#include <string_view>

namespace scrolling::UrlUtil {

std::string RemoveQueryString(std::string_view url);
// The folder of a file, with the '/' at its end. Empty if the file has no folder.
std::string GetParent(std::string_view url);
// Resolves every "../" by going up.
std::string ResolvePath(std::string_view url);

}  // namespace scrolling::UrlUtil
