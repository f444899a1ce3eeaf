// All definitions of rewards, and the bundles that avatars have received and not consumed yet. Of several
// that fit, lookups give the one with the lowest id.
#pragma once

#include "driftpeak/core/bundle/BundleCache.hpp"

namespace driftpeak::core {

class BundleCacheLogic {
public:
    using TemplateList = std::vector<std::shared_ptr<BundleTemplate>>;

    // All definitions, by rising id.
    const TemplateList& GetBundleTemplateList() const { return mCache.bundleTemplates.GetList(); }
    TemplateList GetBundleTemplateByBundleTypeId(BundleTypes type) const {
        return mCache.bundleTemplates.GetBy<&BundleTemplate::bundleTypeId>(type);
    }
    void PutTemplate(const std::shared_ptr<BundleTemplate>& definition) {
        mCache.bundleTemplates.Put(definition);
    }
    std::shared_ptr<BundleTemplate> GetBundleTemplateById(std::int32_t id) const {
        return mCache.bundleTemplates.GetById(id);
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
        for (const auto& definition : mCache.bundleTemplates.GetList()) {
            if (type && definition->bundleTypeId != *type) continue;
            const auto found = std::dynamic_pointer_cast<Template>(definition);
            if (found && (*found).*key == id) return found;
        }
        return nullptr;
    }

    void PutBundle(const std::shared_ptr<Bundle>& bundle) { mCache.bundles.Put(bundle); }
    void RemoveBundle(std::int32_t bundleId) {
        if (const auto bundle = mCache.bundles.GetById(bundleId)) mCache.bundles.Remove(*bundle);
    }
    const std::vector<std::shared_ptr<Bundle>>& GetBundleList() const { return mCache.bundles.GetList(); }
    std::vector<std::shared_ptr<Bundle>> GetBundleByAvatarId(std::int32_t avatarId) const {
        return mCache.bundles.GetBy<&Bundle::avatarId>(avatarId);
    }
    std::shared_ptr<Bundle> GetBundleByTemplateId(std::int32_t bundleTemplateId) const {
        const auto bundles = mCache.bundles.GetBy<&Bundle::bundleTemplateId>(bundleTemplateId);
        const auto first = std::ranges::min_element(bundles, {}, &Bundle::id);
        return first == bundles.end() ? nullptr : *first;
    }
    // Whether any bundles of an avatar are known.
    bool BundlesPutInCache(std::int32_t avatarId) const {
        return mCache.bundles.HasAny<&Bundle::avatarId>(avatarId);
    }

    void Clear() { mCache = {}; }

private:
    BundleCache mCache;
};

}  // namespace driftpeak::core
