// Tells every other manager to load its data anew.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "common/core/manager/ManagerA.hpp"

namespace driftpeak::core {

// Keeps no data of its own, so it only passes the call on.
class DataRefreshManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.data::DataRefreshManager";

    void Init() override { InitComplete(); }

    void RefreshCachedData(std::int32_t fileVersion) override {
        using common::ManagerA;
        // A definition whose manager doesn't exist is passed over. This object is left out too,
        // since calling itself would start the same loop again without end.
        for (const auto& definition : ManagerA::Definitions()) {
            auto* const manager = ManagerA::GetManager(definition.name);
            if (manager && manager != this) manager->RefreshCachedData(fileVersion);
        }
    }
};

}  // namespace driftpeak::core
