// All definitions of rewards, and the bundles that avatars have received and not consumed yet. Of several
// that fit, lookups give the one with the lowest id.
#pragma once

#include "common/core/dal/RecordStore.hpp"
#include "driftpeak/core/bundle/Bundles.hpp"

namespace driftpeak::core {

class BundleCacheLogic {
public:
    using TemplateList = std::vector<std::shared_ptr<BundleTemplate>>;

    // All definitions, by rising id.
    const TemplateList& GetBundleTemplateList() const { return mTemplates.GetList(); }
    TemplateList GetBundleTemplateByBundleTypeId(BundleTypes type) const {
        return mTemplates.GetBy<&BundleTemplate::bundleTypeId>(type);
    }
    void PutTemplate(const std::shared_ptr<BundleTemplate>& definition) { mTemplates.Put(definition); }
    std::shared_ptr<BundleTemplate> GetBundleTemplateById(std::int32_t id) const {
        return mTemplates.GetById(id);
    }
    std::shared_ptr<BundleAchievementTemplate> GetBundleAchievementTemplate(
        std::int32_t achievementTemplateId) const {
        return FindTemplate(&BundleAchievementTemplate::achievementTemplateId, achievementTemplateId,
                            {BundleTypes::ACHIEVEMENT});
    }
    // Finds the definition of a reward by the id of what brings it, such as a quest. `type` says what kind of
    // thing that is; without it, any kind will do.
    template <class Template>
    std::shared_ptr<Template> FindTemplate(std::int32_t Template::*key, std::int32_t id,
                                           std::optional<BundleTypes> type = {}) const {
        for (const auto& definition : mTemplates.GetList()) {
            if (type && definition->bundleTypeId != *type) continue;
            const auto found = std::dynamic_pointer_cast<Template>(definition);
            if (found && (*found).*key == id) return found;
        }
        return nullptr;
    }

    void PutBundle(const std::shared_ptr<Bundle>& bundle) { mBundles.Put(bundle); }
    void RemoveBundle(std::int32_t bundleId) {
        if (const auto bundle = mBundles.GetById(bundleId)) mBundles.Remove(*bundle);
    }
    const std::vector<std::shared_ptr<Bundle>>& GetBundleList() const { return mBundles.GetList(); }
    std::vector<std::shared_ptr<Bundle>> GetBundleByAvatarId(std::int32_t avatarId) const {
        return mBundles.GetBy<&Bundle::avatarId>(avatarId);
    }
    std::shared_ptr<Bundle> GetBundleByTemplateId(std::int32_t bundleTemplateId) const {
        const auto bundles = mBundles.GetBy<&Bundle::bundleTemplateId>(bundleTemplateId);
        const auto first = std::ranges::min_element(bundles, {}, &Bundle::id);
        return first == bundles.end() ? nullptr : *first;
    }
    // Whether any bundles of an avatar are known.
    bool BundlesPutInCache(std::int32_t avatarId) const {
        return mBundles.HasAny<&Bundle::avatarId>(avatarId);
    }

    void Clear() {
        mTemplates.Clear();
        mBundles.Clear();
    }

private:
    common::RecordStore<BundleTemplate, &BundleTemplate::bundleTypeId> mTemplates;
    common::RecordStore<Bundle, &Bundle::bundleTemplateId, &Bundle::avatarId> mBundles;
};

}  // namespace driftpeak::core
