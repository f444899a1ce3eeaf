/*
 * Shows popups by name, filled with made-up data, without the play that would normally lead to
 * them. A table maps each name to a function that builds the popup's data, and ShowSamplePopup
 * looks up the name, loads the pictures, builds the data and hands it to the current screens, in
 * that order. Some of the functions also change the game's state, by logging in or by setting the
 * energy, and that change outlasts the popup.
 */
#include "robot/SamplePopups.hpp"

#include <functional>
#include <map>

#include "common/core/manager/ManagerA.hpp"
#include "driftpeak/module/contextual/ContextualPopups.hpp"
#include "driftpeak/module/map/popup/DuelPopups.hpp"
#include "driftpeak/module/map/popup/WorldNodeInfoPopup.hpp"
#include "driftpeak/module/shop/popup/PackageBoughtPopup.hpp"
#include "driftpeak/popup/StarterDeckBoughtPopup.hpp"
#include "driftpeak/project/bundle/GameBundles.hpp"
#include "driftpeak/project/bundle/RewardPopupData.hpp"
#include "driftpeak/project/deck/DeckUtil.hpp"
#include "driftpeak/project/energy/EnergyManager.hpp"
#include "driftpeak/project/facebook/IFacebookManagerMobile.hpp"
#include "driftpeak/project/guild/GuildManager.hpp"
#include "driftpeak/project/guild/GuildPopupData.hpp"
#include "driftpeak/project/league/LevelUpPopupData.hpp"
#include "driftpeak/project/news/NewsController.hpp"
#include "driftpeak/project/popup/CardTransactionPopupData.hpp"
#include "driftpeak/project/popup/CommonPopupData.hpp"
#include "driftpeak/project/popup/CurrencyPopupData.hpp"
#include "driftpeak/project/popup/DeckPopupData.hpp"
#include "driftpeak/project/popup/EndGamePopupData.hpp"
#include "driftpeak/project/popup/EnergyPopupData.hpp"
#include "driftpeak/project/popup/FullCardPopupData.hpp"
#include "driftpeak/project/popup/GraveyardPopupData.hpp"
#include "driftpeak/project/popup/Series2PopupData.hpp"
#include "driftpeak/project/popup/VersionUpdateData.hpp"
#include "driftpeak/project/screen/IScreens.hpp"
#include "mobile/asset/AssetManagerWrapper.hpp"
#include "robot/DuelPlayer.hpp"

namespace robot {

namespace {

using namespace driftpeak::project;
using driftpeak::core::CurrencyTypes;
using driftpeak::screen::ContextualCardPopupData;
using driftpeak::screen::ContextualDeckPopupData;
namespace maps = driftpeak::screen::map;
using PopupPointer = std::shared_ptr<PopupData>;
using State = VersionUpdateData::DisplayState;

// The card templates of the first cards in the player's deck.
std::vector<std::int32_t> SomeCards(std::size_t count) {
    std::vector<std::int32_t> ids;
    for (const auto& card : DeckUtil::GetSelectedDeck()) ids.push_back(card->itemTemplateId);
    // The smaller number is taken because resize would otherwise fill up a short deck with zeros,
    // which are no card templates. A card that is in the deck twice can also come twice here.
    ids.resize(std::min(count, ids.size()));
    return ids;
}

// Builds the data of a reward popup in a chain of calls. A reward has two sides that must fit
// together: the list of products that were given, and the bundle definition that says what they
// are. Both are held by shared pointers, so copies of a builder go on filling the same popup.
class Reward {
public:
    explicit Reward(std::string title) {
        mDefinition->id = 1;
        mData->titleText = std::move(title);
        // The data points to the definition from the start, so rows and objectives that are added
        // later are seen through it as well.
        mData->bundleTemplate = mDefinition;
    }
    // Adds an item to both sides: the product carries the template, and the row of the definition
    // carries the template and the quantity. An item called with 3 is therefore one product and
    // one row with quantity 3, not three products.
    Reward& Item(std::int32_t id, std::int32_t quantity) {
        const auto item = std::make_shared<driftpeak::core::ProductItem>();
        item->item = std::make_shared<driftpeak::core::Item>();
        item->item->itemTemplateId = id;
        mData->productList.push_back(item);
        const auto row = std::make_shared<driftpeak::core::ProductTemplateItemTemplate>();
        row->itemTemplateId = id;
        row->quantity = quantity;
        mDefinition->products.push_back(row);
        return *this;
    }
    // Money carries its amount in the product itself, so it needs no row in the definition.
    Reward& Money(CurrencyTypes currency, std::int32_t amount) {
        const auto money = std::make_shared<driftpeak::core::ProductCurrency>();
        money->currencyTypeId = currency;
        money->givenAmount = amount;
        mData->productList.push_back(money);
        return *this;
    }
    // The quest's id goes into the definition, while the texts go straight into the data. A second
    // call replaces the first.
    Reward& Objective(std::int32_t questTemplateId, std::string title, std::string text) {
        mDefinition->questTemplateId = questTemplateId;
        mData->objectiveTitle = std::move(title);
        mData->objectiveText = std::move(text);
        return *this;
    }
    // Lets a finished chain stand where popup data is expected. The data outlives the builder,
    // which is only a temporary object in the table's functions.
    operator PopupPointer() const { return mData; }

private:
    const std::shared_ptr<BundleQuestTemplate> mDefinition = std::make_shared<BundleQuestTemplate>();
    const std::shared_ptr<RewardPopupData> mData = std::make_shared<RewardPopupData>();
};

// The size matters only for states that speak of one. The others keep NO_SIZE.
PopupPointer Version(State state, double size = VersionUpdateData::NO_SIZE) {
    return std::make_shared<VersionUpdateData>(state, size);
}

PopupPointer Validation() {
    auto data = std::make_shared<DeckValidationPopupData>();
    // Takes the deck that is selected when the popup is opened, so the popup depends on the state
    // of the game.
    data->deck = DeckUtil::GetSelectedDeck();
    return data;
}

PopupPointer Forbidden() {
    auto data = std::make_shared<DeckForbiddenPopupData>();
    data->requiredSeries = 2;
    // The required series 2 is kept out of the forbidden ones, so that the two don't contradict
    // each other.
    data->forbiddenSeriesList = {1, 3};
    return data;
}

// Each answer closes the popup with its own result, YES or NO. The title may be empty, as in the
// sample that asks about leaving.
PopupPointer Question(const std::string& title, const std::string& text) {
    return std::make_shared<TwoChoicePopupData>(title, text,
                                                TwoChoicePopupData::Choice{"Yes", EPopupCloseData::YES},
                                                TwoChoicePopupData::Choice{"No", EPopupCloseData::NO});
}

// The long texts are shared by several samples, so a change here alters the layout of each of
// them.
constexpr const char* LONG_TITLE = "The Longest Title That Anybody Has Seen on This Mountain";
constexpr const char* LONG_TEXT =
    "There was a goat who wanted to know how high the mountain is. It went up for three days and three "
    "nights, and wherever it came, there was more of it. On the fourth day it met another goat, who was on "
    "her way down, and who had never thought about it at all. They have been friends ever since.";

// A series to which a chapter is limited. No chapter of the game is limited yet.
constexpr std::int32_t SERIES = 2;

PopupPointer LimitedChapter() {
    auto data = std::make_shared<maps::WorldNodeInfoPopupData>();
    data->mapToLoad = 3;
    // An empty world node is enough here, as the sample is about the limitation to a series.
    data->worldNode = std::make_shared<WorldNode>();
    data->cardSeriesLimitation = SERIES;
    return data;
}

PopupPointer LimitedDuel() {
    auto data = std::make_shared<maps::DuelInfoPopupData>();
    data->characterId = 3;
    data->characterName = "Somebody";
    data->text = "You will need other cards.";
    data->energyCost = 5;
    data->cardSeriesLimitation = SERIES;
    return data;
}

// The guild template is looked up by the same id that the reward carries, so the popup's two parts
// belong to one guild. The rank and the item are left to the caller, to show different cases.
PopupPointer GuildReward(std::int32_t rank, std::int32_t itemTemplateId) {
    auto reward = std::make_shared<driftpeak::project::GuildReward>();
    reward->guildRank = rank;
    reward->guildTemplateId = 2;
    reward->itemTemplateId = itemTemplateId;
    reward->itemQuantity = 250;
    auto data = std::make_shared<guild::GuildRewardPopupData>();
    data->guildTemplate = common::ManagerA::Require<guild::GuildManager>().GetGuildTemplateByTemplateId(
        reward->guildTemplateId);
    data->reward = reward;
    return data;
}

// The guild rewards pass this and the next number as item templates, whereas the other rewards
// give coins by their currency type.
constexpr std::int32_t COINS = -5;
constexpr std::int32_t CARD_PIECES = 2;
constexpr std::int32_t POWER_UP = 216;
constexpr std::int32_t QUEST = 1;
constexpr std::int32_t LEGEND = 179;
constexpr std::int32_t COUNTS_FRIENDS = 771;

// Shows an opened booster with the first eight cards of its pack and the legend as the ninth. The
// legend must belong to a booster, as the result of the search is used unchecked, and the pack
// must list at least eight cards.
PopupPointer BoosterWithLegend() {
    constexpr std::size_t OTHERS = 8;
    const EBoosterPackInfo& pack = *EBoosterPackInfo::GetBoosterByCardTemplateId(LEGEND);
    auto data = std::make_shared<driftpeak::screen::shop::PackageBoughtPopupData>(pack);
    data->newCards.assign(pack.cardTemplateIds.begin(), pack.cardTemplateIds.begin() + OTHERS);
    // The legend is added by hand because the first eight needn't contain it. It comes last in the
    // list.
    data->newCards.push_back(LEGEND);
    return data;
}

// The table holds functions instead of finished data, because it is filled when the program
// starts, before there are managers or a selected deck to ask. Each function runs only when its
// popup is wanted, and makes new data each time. Names must be unique, as a map keeps only the
// first entry of a key.
const std::map<std::string, std::function<PopupPointer()>> POPUPS = {
    {"reward", [] { return Reward("Your Reward").Money(CurrencyTypes::INGAME, 250); }},
    {"reward-cards",
     [] {
         // The deck must not be empty, as front and back are taken unchecked. With a single card
         // both would be the same one.
         const auto cards = SomeCards(2);
         return Reward("You Found a Treasure").Item(cards.front(), 1).Item(cards.back(), 3).Item(POWER_UP, 2);
     }},
    {"reward-quest",
     [] {
         // The chain ends in a reference to the temporary builder, but the lambda returns a copy
         // of it, which is then turned into popup data.
         return Reward("Objective Completed")
             .Objective(QUEST, "First Steps", "Win your first duel")
             .Item(SomeCards(1).front(), 2)
             .Money(CurrencyTypes::INGAME, 100);
     }},
    {"level-up", [] { return std::make_shared<LevelUpPopupData>(); }},
    {"end-of-story", [] { return std::make_shared<EndGamePopupData>(); }},
    {"energy", [] { return std::make_shared<EnergyPopupData>(EEnergyPopupContext::SHOP); }},
    {"out-of-energy",
     [] {
         auto& energy = common::ManagerA::Require<EnergyManager>();
         // Passes the way from the present energy to 3, not the value itself: with 20 left it is
         // -17. This happens before the data is made, so that the popup finds little energy.
         energy.UpdateEnergyValue(3 - energy.CurrentEnergy()->energy);
         return std::make_shared<EnergyPopupData>(EEnergyPopupContext::OUT_OF_ENERGY);
     }},
    {"graveyard",
     [] { return std::make_shared<GraveyardPopupData>([](auto& cards) { cards = SomeCards(7); }); }},
    {"deck-validation", Validation},
    {"deck-forbidden", Forbidden},
    {"chapter-limited", LimitedChapter},
    {"duel-limited", LimitedDuel},
    {"series2", [] { return std::make_shared<Series2UnlockedPopupData>(); }},
    {"series2-deck", [] { return std::make_shared<Series2StarterDeckPopupData>(); }},
    {"offer-card", [] { return std::make_shared<ContextualCardPopupData>(LEGEND); }},
    {"offer-deck",
     [] { return std::make_shared<ContextualDeckPopupData>(EStarterPack::GetStarterDeckList().front()); }},
    {"version", [] { return Version(State::NEW_APP_UPDATE_STATE); }},
    {"version-offline", [] { return Version(State::TEST_CONNECTION_CONTINUE_OFFLINE); }},
    {"version-download", [] { return Version(State::EXTRA_CONTENT_REQUIRED_STATE, 12.5); }},
    {"version-unavailable", [] { return Version(State::VERSION_UNAVAILABLE); }},
    {"version-connection", [] { return Version(State::CONNECTION_REQUIRED_STATE); }},
    {"version-space", [] { return Version(State::NOT_ENOUGH_DISK_SPACE_STATE, 512.25); }},
    {"version-error", [] { return Version(State::ERROR_ALERT_STATE); }},
    {"options", [] { return std::make_shared<OptionPopupData>(); }},
    {"contact",
     [] {
         return std::make_shared<ContactUsPopupData>("Something Is Odd",
                                                     "Would you like to tell us about it?", "Write to Us");
     }},
    {"warning", [] { return std::make_shared<WarningPopupData>("Too Few Cards", "You need more of them."); }},
    {"question", [] { return Question("", "Leave the mountain?"); }},
    {"card", [] { return std::make_shared<FullCardPopupData>(LEGEND, true); }},
    {"booster", BoosterWithLegend},
    {"card-of-friends", [] { return std::make_shared<FullCardPopupData>(COUNTS_FRIENDS); }},
    {"buy-card", [] { return std::make_shared<BuyCardPopupData>(LEGEND); }},
    {"sell-card", [] { return std::make_shared<SellCardPopupData>(LEGEND); }},
    {"currency", [] { return std::make_shared<CurrencyPopupData>(ECurrencyPopupContext::SHOP); }},
    {"news", [] { return std::make_shared<NewsPopupData>(); }},
    {"deck-bought",
     [] {
         return std::make_shared<driftpeak::popup::StarterDeckBoughtPopupData>(
             EStarterPack::GetStarterDeckList().front());
     }},
    {"login-warning", [] { return std::make_shared<LoginWarningPopupData>("No Connection", LONG_TEXT); }},
    {"login-advantages", [] { return std::make_shared<AdvantageLoginPopupData>(false, false); }},
    {"login-required", [] { return std::make_shared<AdvantageLoginPopupData>(true, false); }},
    {"invite",
     [] {
         // Logging in comes first, so that the data is made for a player who is logged in.
         common::ManagerA::Require<IFacebookManagerMobile>().Login();
         return std::make_shared<InviteFriendsPopupData>();
     }},

    {"guild-join", [] { return std::make_shared<guild::JoinGuildPopupData>(); }},
    {"guild-welcome", [] { return std::make_shared<guild::GuildWelcomePopupData>(); }},
    {"guild-score", [] { return std::make_shared<guild::GuildMonthlyScorePopupData>(); }},
    {"guild-reward", [] { return GuildReward(3, COINS); }},
    {"guild-reward-late", [] { return GuildReward(17, CARD_PIECES); }},

    // These texts are very long. They must not overlap anything, or get too small to be read.
    {"long-info", [] { return std::make_shared<InfoPopupData>(LONG_TITLE, LONG_TEXT); }},
    {"long-question", [] { return Question(LONG_TITLE, LONG_TEXT); }},
    {"long-contact",
     [] { return std::make_shared<ContactUsPopupData>(LONG_TITLE, LONG_TEXT, "Tell Us All About It"); }},
    {"long-warning", [] { return std::make_shared<WarningPopupData>(LONG_TITLE, LONG_TEXT); }},
    {"long-reward",
     [] {
         // Everything is long at once here: title, objective, quantities of two digits and an
         // amount of seven.
         return Reward(LONG_TITLE)
             .Objective(QUEST, LONG_TITLE, "Win a hundred duels in a row with a deck of nothing but beasts")
             .Item(POWER_UP, 12)
             .Item(LEGEND, 12)
             .Money(CurrencyTypes::INGAME, 1'250'000);
     }},
};

// Loads the pictures of popups that normally come with the screens that open them.
void LoadPictures(test::Screen& screen) {
    using enum mobile::EAssetListDefinition;
    mobile::AssetManagerWrapper::Lists missing = {
        HUD, SHOP, DUEL_POPUP, NEWS, INVITE_FRIENDS_POPUP, GUILD_JOINTEAM_POPUP, GUILD_TEAMFEEDBACK_POPUP};
    // Lists that are loaded already are dropped, so a second popup doesn't ask for them again.
    std::erase_if(missing, [](auto list) { return mobile::Assets().IsListLoaded(list); });
    bool isLoaded = false;
    // The callback writes to a local variable, so the function has to wait here for the loading
    // instead of returning at once.
    mobile::Assets().LoadList(missing, [&isLoaded] { isLoaded = true; });
    WaitUntil(screen, [&isLoaded] { return isLoaded; });
}

}  // namespace

bool ShowSamplePopup(test::Screen& screen, const std::string& name) {
    const auto popup = POPUPS.find(name);
    if (popup == POPUPS.end()) return false;
    // The name is checked first, so an unknown one loads nothing. The pictures must be there
    // before the popup is shown, as the screens that would have brought them were never opened.
    LoadPictures(screen);
    // Only here is the data made, after the loading, so it reflects the game at the moment of
    // showing.
    IScreens::Current().ShowPopup(popup->second(), nullptr, false);
    return true;
}

}  // namespace robot
