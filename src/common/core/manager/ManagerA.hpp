// The registry: where everyone finds the managers and the engine's services.
//
//     ManagerA::Require<ShopManager>().BuyItem(id);
//     ManagerA::Util->GetVar("client", "version");
#pragma once

#include <memory>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "common/core/manager/ManagerDefinition.hpp"
#include "platform/base/Object.hpp"

namespace tovra {
class ILoader;
class RSAEncryption;
class VersionningDB;
}  // namespace tovra

namespace common {

class Engine;
class IEngineServerCom;
class Util;

// One of the engine's services. The first one given stays for the whole run.
template <class Service>
class ServiceSlot {
public:
    void Set(std::shared_ptr<Service> service) {
        if (!mService) mService = std::move(service);
    }
    void Clear() { mService.reset(); }

    const std::shared_ptr<Service>& Get() const { return mService; }
    explicit operator bool() const { return mService != nullptr; }
    Service* operator->() const {
        if (!mService)
            throw std::logic_error("A service of the engine is used before its start or after its end");
        return mService.get();
    }

private:
    std::shared_ptr<Service> mService;
};

class ManagerA {
public:
    ManagerA() = delete;

    inline static ServiceSlot<common::Engine> Engine;
    inline static ServiceSlot<common::IEngineServerCom> EngineCom;
    // The server channel of live duels, if the game has asked the engine for one.
    inline static ServiceSlot<common::IEngineServerCom> PvpEngineCom;
    inline static ServiceSlot<common::Util> Util;
    inline static ServiceSlot<tovra::ILoader> LoaderManager;
    inline static ServiceSlot<tovra::RSAEncryption> RSA;
    inline static ServiceSlot<tovra::VersionningDB> VersionningDB;

    // The configuration can switch managers off. Take a manager by `Require` where nothing works without it,
    // and by `GetManager` where the caller does something sensible for null. The framework's class and the
    // game's both name the same manager.
    template <class Manager>
    static Manager& Require() {
        if (!HasManager(Manager::DEFINITION))
            throw std::logic_error(ClassOf(Manager::DEFINITION) + " is used, but switched off");
        return *GetManager<Manager>();
    }
    // Null, with a warning in the log, when the manager is switched off or not part of the game.
    // `FindManager` does the same without a warning.
    template <class Manager>
    static Manager* GetManager() {
        AbstractManager* const found = GetManager(Manager::DEFINITION);
        auto* const manager = dynamic_cast<Manager*>(found);
        if (found && !manager)
            throw std::logic_error("Another class manages " + std::string(Manager::DEFINITION));
        return manager;
    }
    static AbstractManager* GetManager(std::string_view definition);
    // For services of a game that no configuration switches: made at the first use, and kept like a manager.
    template <class Manager>
    static Manager& Provide() {
        if (!HasManager(Manager::DEFINITION)) SetManager(Manager::DEFINITION, platform::Make<Manager>());
        return *GetManager<Manager>();
    }
    // "ShopManager", for a definition that is the qualified name of that class.
    static std::string ClassOf(std::string_view definition);
    static bool HasManager(std::string_view definition);
    static void SetManager(std::string_view definition, std::shared_ptr<AbstractManager> manager);

    // Reads the managers' switches, so the configuration must be there.
    static void Define(std::span<const ManagerDefinition> definitions);
    // In the order in which the managers are created.
    static const std::vector<ManagerDefinition>& Definitions();

    // Disposes the managers, then forgets them, their definitions and the services.
    static void Dispose();
};

}  // namespace common
