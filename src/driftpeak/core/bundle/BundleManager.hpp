// Knows what every reward consists of, and hears from the server of the bundles that the player receives.
#pragma once

#include "common/core/manager/AbstractManager.hpp"
#include "driftpeak/core/bundle/BundleCacheLogic.hpp"
#include "driftpeak/core/bundle/BundleEvent.hpp"
#include "driftpeak/core/bundle/BundleManagerDal.hpp"
#include "driftpeak/core/bundle/BundleMessages.hpp"
#include "tovraToolKit/net/ILoader.hpp"

namespace driftpeak::core {

class BundleManager : public common::AbstractManager {
public:
    static constexpr std::string_view DEFINITION = "com.ziruvurizor.driftpeak.core.bundle::BundleManager";

    void Init() override;
    void Dispose() override;

    const BundleCacheLogic& CacheLogic() const { return mCacheLogic; }
    std::shared_ptr<BundleTemplate> GetBundleTemplate(std::int32_t id) const {
        return mCacheLogic.GetBundleTemplateById(id);
    }
    void PutBundleTemplate(const std::shared_ptr<BundleTemplate>& definition) {
        mCacheLogic.PutTemplate(definition);
    }

    // True if the avatar's bundles are known already. Otherwise they are asked for, and an event tells of
    // them.
    bool RequestUnconsumedBundleList(std::int32_t avatarId);
    void RequestUnconsumedBundleByTypeList(BundleTypes type);
    void RequestConsumeBundle(std::vector<std::int32_t> bundleIds);

    // Called by the data access when the server answers.
    void OnConsumeBundleResponse(ConsumeBundleResponse& response);
    void OnGetUnconsumedBundleByTypeResponse(GetUnconsumedBundleByTypeResponse& response);
    void OnGetUnconsumedBundleResponse(GetUnconsumedBundleResponse& response);
    void OnRaiseBundleConsumedNotification(RaiseBundleConsumedNotification& notification);
    void OnRaiseBundleNotification(RaiseBundleNotification& notification);

protected:
    virtual std::shared_ptr<BundleManagerDal> CreateDal() { return platform::Make<BundleManagerDal>(*this); }
    std::shared_ptr<util::GenericEvent> CreateEvent(platform::EventType type) const override {
        return std::make_shared<BundleEvent>(type);
    }
    // Gives the player what the server says came out of a bundle.
    virtual void BundleConsumed(const ProductList& products);
    void DispatchBundleEvent(platform::EventType type, BundleList bundles = {}, ProductList products = {},
                             bool isSuccess = false);

private:
    void OnTemplatesLoaded(const tovra::FileContent& content);

    BundleCacheLogic mCacheLogic;
    std::shared_ptr<BundleManagerDal> mDal;
};

}  // namespace driftpeak::core
