// Loads the tables that say which assets stand for what.
#pragma once

#include <functional>

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/representation/RepresentationCacheLogic.hpp"

namespace driftpeak::core {

class RepresentationManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION =
        "com.ziruvurizor.driftpeak.core.representation::RepresentationManager";

    void Init() override;

    const RepresentationCacheLogic& CacheLogic() const { return mCacheLogic; }

private:
    // Loads a table, whose path stands in the configuration. The log line tells of a damaged one.
    template <class Record>
    using Records = std::vector<std::shared_ptr<Record>>;
    template <class Record>
    void LoadTable(const char* pathName, const char* damageReport,
                   void (RepresentationCacheLogic::*put)(const Records<Record>&),
                   std::function<void()> onLoaded);

    RepresentationCacheLogic mCacheLogic;
};

}  // namespace driftpeak::core
