// A few named values that stay on the device between runs. Every change writes all of them again, without
// holding up the game.
#pragma once

#include <map>
#include <optional>
#include <string>

#include "platform/event/EventDispatcher.hpp"
#include "platform/record/Value.hpp"

namespace tovra {

class SharedObjectManager : public platform::EventDispatcher, public platform::IDisposable {
public:
    static constexpr platform::EventType COMPLETE = "complete";  // told after each write

    // Opens the store of that name. If its file can't be read, the file is set aside and the store starts
    // empty.
    void Init(const std::string& name);

    // Null if there is no value of that name.
    platform::Value GetValue(const std::string& key) const;
    // Keeps a copy, so that later changes to an object don't count.
    void SaveValue(const std::string& key, const platform::Value& value);
    void RemoveValue(const std::string& key);
    void RemoveAllValue();

    void Dispose() override;

private:
    using Dictionary = std::map<std::string, platform::Value>;

    void Save(const char* owner);
    bool ReportUnlessOpen(const char* owner) const;

    std::string mPath;
    std::optional<Dictionary> mValues;
};

}  // namespace tovra
