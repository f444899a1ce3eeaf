#include "driftpeak/common/quest/QuestIcon.hpp"

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/representation/RepresentationManager.hpp"
#include "driftpeak/project/questvex/QuestManagerVEX.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "tovraToolKit/display/Log.hpp"
#include "tovraToolKit/util/StringUtil.hpp"

namespace driftpeak::shared {

using common::ManagerA;

namespace {

std::shared_ptr<platform::Image> Miss(std::string what) {
    tovra::Log::Report("QuestIcon/CreateQuestIconVisual", std::move(what), tovra::Log::ERROR);
    return nullptr;
}

}  // namespace

std::shared_ptr<platform::Image> CreateQuestIconVisual(std::int32_t questTemplateId) {
    const auto quest =
        ManagerA::Require<project::QuestManagerVEX>().CacheLogic().GetQuestTemplateById(questTemplateId);
    if (!quest) return Miss("Unable to find quest template id " + std::to_string(questTemplateId));
    const auto asset =
        ManagerA::Require<core::RepresentationManager>().CacheLogic().GetAssetById(quest->assetId);
    if (!asset) return Miss("Unable to find asset id : " + std::to_string(quest->assetId));
    return mobile::Assets().GetImage("popup_objective_ico_" +
                                     tovra::StringUtil::RemoveExtension(asset->path));
}

}  // namespace driftpeak::shared
