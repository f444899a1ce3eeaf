// What a resource manager knows, written out for developers. The manager is given as a text.
#pragma once

#include <string>
#include <vector>

#include "framework/resource/ResourceInfo.hpp"

namespace framework {

std::string ReportResources(const std::string& manager, const std::vector<ResourcePointer>& resources,
                            std::size_t libraryCount);
std::string ReportLibraries(const std::string& manager, const std::vector<LibraryPointer>& libraries);
// The resources that are being loaded, and those that wait, by priority.
std::string ReportDownloads(const std::string& manager, const std::vector<ResourcePointer>& running,
                            const std::vector<std::vector<ResourcePointer>>& waiting);

}  // namespace framework
