/*
 * Keeps the leagues and their templates in a cache, and lifts the player to the next league as
 * experience comes in. Init starts the loading of the templates, and OnTemplatesLoaded decides
 * whether it succeeds. AddExperience raises the cached total and hands a newly reached league to
 * ReachLeague, which stores it, tells of it, gives the reward and shows the popup or holds it
 * back. Requests for leagues leave through the data access, whose answers go into the cache before
 * their event is sent.
 */
#include "driftpeak/project/league/LeagueManagerVEX.hpp"

#include "common/core/dal/RecordFile.hpp"
#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "driftpeak/project/bundle/BundleManagerProject.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/league/LevelUpPopupData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "driftpeak/project/shop/ShopManagerProject.hpp"
#include "tovraToolKit/display/Log.hpp"

namespace driftpeak::project {

using common::ManagerA;
using Event = LeagueManagerVEXEvent;

namespace {

constexpr const char* ACE_PATH = "config/ace/league/league_template.ace";
constexpr std::int32_t LEVEL_UP_REWARD_TEMPLATE_ID = 233;  // an energy boost

// The boost counts twice: once as a thing from the shop, and once more by itself.
void GrantLevelUpReward() {
    // A missing manager, shop item or template skips only the half of the reward that needs it.
    // The level itself is already stored by then.
    const auto* const shop = ManagerA::GetManager<ShopManagerProject>();
    const auto shopItem = shop ? shop->GetShopItemByTemplateIdAndShopItemGroupId(LEVEL_UP_REWARD_TEMPLATE_ID,
                                                                                 ShopItemGroupEnum::ENERGY)
                               : nullptr;
    auto* const bundles = ManagerA::GetManager<BundleManagerProject>();
    if (shopItem && bundles) bundles->CreateShopBundle(shopItem->id);

    const auto* const inventory = ManagerA::GetManager<InventoryManagerGame>();
    const auto boost =
        inventory
            ? inventory->CacheLogic().FindTemplate<core::ConsumableTemplate>(LEVEL_UP_REWARD_TEMPLATE_ID)
            : nullptr;
    auto* const energy = ManagerA::GetManager<EnergyManager>();
    if (boost && energy) energy->UpdateEnergyValue(boost->maxChargeCount, false);
}

}  // namespace

void LeagueManagerVEX::Init() {
    mDal = platform::Make<LeagueManagerDalMobile>(*this);
    ManagerA::LoaderManager->LoadByte(ACE_PATH, {this, &LeagueManagerVEX::OnTemplatesLoaded});
}

void LeagueManagerVEX::Dispose() {
    // There is no data access until Init has run.
    if (mDal) mDal->Dispose();
}

void LeagueManagerVEX::OnTemplatesLoaded(const tovra::FileContent& content) {
    const auto templates = common::ReadRecords<LeagueTemplate>(content);
    // Without templates no next league could be found, so the manager reports a failed start and
    // caches nothing.
    if (!templates) {
        tovra::Log::Report(std::string(DEFINITION) + "::OnLeagueAceLoaded",
                           "Failed to load " + std::string(ACE_PATH) + ".", tovra::Log::CRITICAL, {}, true);
        return InitFailed();
    }
    for (const auto& leagueTemplate : *templates) mCacheLogic.PutLeagueTemplate(leagueTemplate);
    InitComplete();
}

void LeagueManagerVEX::AddExperience(std::int32_t amount) {
    const auto league = mCacheLogic.GetLeagueByAvatarId(core::SelectedAvatarId());
    if (!league) return;
    // Nothing puts the league back afterwards, so this relies on the cache's pointer being the
    // stored object itself.
    league->totalExperience += amount;
    const auto current = mCacheLogic.GetLeagueTemplateById(league->leagueTemplateId);
    // Null if the present template is unknown or names no known successor. Experience still adds
    // up then, but no level follows.
    const auto next = current ? mCacheLogic.GetLeagueTemplateById(current->nextLeagueTemplateId) : nullptr;
    // Both numbers count from the start, so they are compared as they stand. With a total of 90, a
    // gain of 30 and a threshold of 100, the player moves up and keeps all 120. If the league
    // after that needs 110, it has to wait for the next call.
    if (next && league->totalExperience >= next->experienceToReachLeague) {
        // CreateLeague begins at the first template with no experience, so both are set before the
        // league goes into the cache.
        const auto reached = CreateLeague(league->avatarId);
        reached->totalExperience = league->totalExperience;
        reached->leagueTemplateId = next->id;
        ReachLeague(reached);
    }
    // Sent with or without a new level. After a new level it follows the league's event, and the
    // cache already holds the new league.
    TellSuccess(Event::ON_EXPERIENCE_NOTIFICATION);
}

// Stored before the reward is given: the reward may complete quests, which give experience to the league in
// the cache.
void LeagueManagerVEX::ReachLeague(const std::shared_ptr<League>& league) {
    mCacheLogic.PutLeague(league);
    TellSuccess(Event::ON_LEAGUE_NOTIFICATION);
    IFacebookManagerMobile::TellNews(ReachLevelOpenGraphPost(league->leagueTemplateId));
    GrantLevelUpReward();
    IScreens& screens = IScreens::Current();
    // During the card game the popup waits for ShowPendingLevelUp. One flag stands for however
    // many levels are reached meanwhile, so they share a single popup.
    mIsLevelUpPending = screens.MainModule() == EGlintModuleDefinition::CARD_GAME;
    if (!mIsLevelUpPending) screens.ShowPopup(std::make_shared<LevelUpPopupData>());
}

void LeagueManagerVEX::ShowPendingLevelUp() {
    if (!mIsLevelUpPending) return;
    // Cleared first, so that a further call shows nothing.
    mIsLevelUpPending = false;
    IScreens::Current().ShowPopup(std::make_shared<LevelUpPopupData>(), nullptr, false);
}

void LeagueManagerVEX::GetLeagueByAvatarId(std::int32_t avatarId) {
    GetLeagueByAvatarIdRequest request;
    request.avatarId = avatarId;
    mDal->DoAmfRequest(request);
}

void LeagueManagerVEX::GetLeagueByAvatarIdList(std::vector<std::int32_t> avatarIds) {
    GetLeaguesByAvatarIdsRequest request;
    request.avatarIds = std::move(avatarIds);
    mDal->DoAmfRequest(request);
}

void LeagueManagerVEX::OnGetLeagueByAvatarIdResponse(GetLeagueByAvatarIdResponse& response) {
    // A response that fails here leaves the cache as it was, and no success is told.
    if (!ValidateResponse(response, Event::ON_LEAGUE_BY_AVATAR_ID)) return;
    if (response.league) mCacheLogic.PutLeague(response.league);
    TellSuccess(Event::ON_LEAGUE_BY_AVATAR_ID);
}

void LeagueManagerVEX::OnGetLeaguesByAvatarIdsResponse(GetLeaguesByAvatarIdsResponse& response) {
    if (!ValidateResponse(response, Event::ON_LEAGUES_BY_AVATAR_ID_LIST)) return;
    // All leagues are stored before the one event goes out. If two are for the same avatar, the
    // later one stays.
    for (const auto& league : response.leagues)
        if (league) mCacheLogic.PutLeague(league);
    TellSuccess(Event::ON_LEAGUES_BY_AVATAR_ID_LIST);
}

void LeagueManagerVEX::OnExperienceNotification(ExperienceNotification& notification) {
    if (notification.league) mCacheLogic.PutLeague(notification.league);
    TellSuccess(Event::ON_EXPERIENCE_NOTIFICATION);
}

// Unlike ReachLeague, this only stores and tells: it gives no reward and shows no popup.
void LeagueManagerVEX::OnLeagueNotification(LeagueNotification& notification) {
    if (notification.league) mCacheLogic.PutLeague(notification.league);
    TellSuccess(Event::ON_LEAGUE_NOTIFICATION);
}

void LeagueManagerVEX::OnLeagueUpNotification(LeagueUpNotification& notification) {
    // Takes the same path as a level reached through AddExperience, reward and popup included.
    if (notification.newLeague) ReachLeague(notification.newLeague);
}

}  // namespace driftpeak::project
