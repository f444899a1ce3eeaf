// The registry as managers find it: a configuration, and a fake server channel. Emptied when the test ends.
#pragma once

#include <memory>
#include <pugixml.hpp>

#include "common/core/client/Util.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "support/FakeServerCom.hpp"

namespace test {

struct RegistryScope {
    // The configuration as it stands in its file.
    explicit RegistryScope(const std::string& config = "<config/>") {
        pugi::xml_document document;
        document.load_string(config.c_str());
        util->ReadConfig(document);
        common::ManagerA::Util.Set(util);
        common::ManagerA::EngineCom.Set(channel);
    }
    ~RegistryScope() { common::ManagerA::Dispose(); }
    RegistryScope(const RegistryScope&) = delete;
    RegistryScope& operator=(const RegistryScope&) = delete;

    std::shared_ptr<common::Util> util = std::make_shared<common::Util>();
    std::shared_ptr<FakeServerCom> channel = platform::Make<FakeServerCom>();
};

}  // namespace test
