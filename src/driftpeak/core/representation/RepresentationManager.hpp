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
    struct Table {
        const char* pathName;      // the variable of the configuration that has the table's path
        const char* damageReport;  // what the log says if the table is damaged, and the tag of that line
        const char* tag;
    };
    template <class Record>
    using Records = std::vector<std::shared_ptr<Record>>;
    template <class Record>
    void LoadTable(const Table& table, void (RepresentationCacheLogic::*put)(const Records<Record>&),
                   std::function<void()> onLoaded);

    RepresentationCacheLogic mCacheLogic;
};

}  // namespace driftpeak::core
