/*
 * Writes one plain text table per chapter, joining the nodes of the maps with the records that
 * other builders make from the same content. The constructor of Printer loads everything once, and
 * Print then only looks things up. It takes the kind, energy and reward of a node from its
 * campaign record, while PrintOpponent works from the node's own properties.
 */
#include "ChapterTables.hpp"

#include <iomanip>
#include <ostream>

#include "campaign/CampaignBuilder.hpp"
#include "driftpeak/duel/EDuelNodeRulesId.hpp"
#include "items/ItemBuilder.hpp"
#include "shop/ShopBuilder.hpp"
#include "sources/Lists.hpp"
#include "sources/Sources.hpp"
#include "sources/Texts.hpp"

namespace {

using namespace driftpeak;

constexpr std::string_view INDENT = "        ";

// Puts a comma before each entry but the first. A list without entries stays empty, by which
// PrintOpponent knows that it can leave out the line.
void Append(std::string& list, const std::string& entry) { list += (list.empty() ? "" : ", ") + entry; }

class Printer {
public:
    Printer(const std::filesystem::path& content, std::ostream& out)
        : mOut(out), mCampaign(content), mItems(content / "items") {
        // The order counts: ShopBuilder gets mGame, so the items and the campaign must be in it by
        // then. Inserting keeps entries that are already there, so an item's text wins over a
        // campaign's text with the same key.
        mGame = {mItems.templates, mItems.prices, mCampaign.storyNodes, mCampaign.quests, mItems.texts};
        mGame.texts.insert(mCampaign.texts.begin(), mCampaign.texts.end());
        mBundles = ShopBuilder(content / "shop", mGame).bundles;
        sources::ReadLanguage(content / "text/en", mTexts);
    }

    void Print(const WorldBuilder::Scene& chapter) {
        mOut << "Chapter " << chapter.chapter << '\n'
             << "node  kind      links     locks   energy  reward\n"
             << std::left;
        for (const auto& node : chapter.nodes) {
            // The campaign counts its maps one higher than the chapters, so nodes of chapter 3 are
            // found under map 4. Names are compared as texts: a node's name must be the plain
            // number, without leading zeros.
            const auto record = std::ranges::find_if(mCampaign.storyNodes, [&](const auto& each) {
                return each->storyMapTemplateId == chapter.chapter + 1 &&
                       std::to_string(each->xmlNodeName) == node.name;
            });
            // The widths 6, 10, 10, 8 and 8 repeat the columns of the heading. A width holds only
            // for the next output, so each column sets its own.
            mOut << std::setw(6) << node.name << std::setw(10)
                 << common::GetById((*record)->nodeTypeId)->enumName << std::setw(10) << Get(node, "nodelink")
                 << std::setw(8) << Get(node, "nodelocked") << std::setw(8) << (*record)->energyCost
                 << Rewards((*record)->id) << '\n';
            PrintOpponent(node);
        }
        mOut << std::right << '\n';
    }

private:
    // A missing property gives an empty text, which leaves a column blank or lets PrintOpponent
    // skip a part.
    static std::string Get(const WorldBuilder::Node& node, const std::string& property) {
        const auto found = node.properties.find(property);
        return found == node.properties.end() ? "" : found->second;
    }

    void PrintOpponent(const WorldBuilder::Node& node) {
        const std::string character = Get(node, "characterid");
        if (character.empty()) return;
        mOut << INDENT << mTexts["cardgame"]["AI_NAME_" + character];
        if (const std::string ambush = Get(node, "ambush"); !ambush.empty()) mOut << ", ambush " << ambush;
        mOut << '\n';
        std::string deck;
        std::map<std::int32_t, int> counts;
        // Counting in a map brings equal cards together and sorts them by id. The deck 5,3,5 is
        // printed as the name of card 3, then "2 " and the name of card 5.
        for (const std::int32_t card : sources::SplitNumbers(Get(node, "deckid"))) ++counts[card];
        for (const auto& [card, count] : counts)
            Append(deck, (count > 1 ? std::to_string(count) + " " : "") + NameOf(card));
        if (!deck.empty()) mOut << INDENT << "deck:  " << deck << '\n';
        std::string stars;
        // Rule 0 is what a duel has in front of the rules for its stars, so it is passed over.
        // Chapter has already checked that each number is a known rule.
        for (const std::int32_t rule : sources::SplitNumbers(Get(node, "Rules")))
            if (rule != 0) Append(stars, std::string(duel::EDuelNodeRulesId::GetRule(rule)->enumName));
        if (!stars.empty()) mOut << INDENT << "stars: " << stars << '\n';
    }

    // Throws for an unknown card, and at() throws if its name has no text, so a wrong number in a
    // deck or a reward stops the printing instead of leaving a hole.
    std::string NameOf(std::int32_t itemTemplateId) const {
        const auto item = std::ranges::find(mGame.items, itemTemplateId, &core::ItemTemplate::id);
        if (item == mGame.items.end())
            throw std::runtime_error("There is no card " + std::to_string(itemTemplateId));
        return mGame.texts.at(static_cast<std::int64_t>((*item)->resourceNameId));
    }

    // What the player gets when they complete the node for the first time.
    std::string Rewards(std::int32_t storyNodeTemplateId) const {
        std::string rewards;
        for (const auto& bundle : mBundles) {
            // Bundles of another class give null here and are passed over. The id compared below
            // is that of the campaign record, not the name of the node on the map.
            const auto* const reward = dynamic_cast<const project::BundleWorldMapTemplate*>(bundle.get());
            if (!reward || reward->storyNodeTemplateId != storyNodeTemplateId ||
                reward->bundleTypeId != core::BundleTypes::NODE_REWARD)
                continue;
            for (const auto& product : reward->products) {
                const auto* const money =
                    dynamic_cast<const core::ProductTemplateCurrencyTemplate*>(product.get());
                const auto* const item =
                    dynamic_cast<const core::ProductTemplateItemTemplate*>(product.get());
                Append(rewards, std::to_string(product->quantity) + " " +
                                    (money ? std::string(common::GetById(money->currencyTypeId)->enumName)
                                           : NameOf(item->itemTemplateId)));
            }
        }
        return rewards;
    }

    std::ostream& mOut;
    const CampaignBuilder mCampaign;
    const ItemBuilder mItems;
    GameContent mGame;
    std::vector<std::shared_ptr<core::BundleTemplate>> mBundles;
    sources::Sections mTexts;
};

}  // namespace

void PrintChapterTables(const std::filesystem::path& content, const WorldBuilder& world, std::ostream& out) {
    Printer printer(content, out);
    // The first scene is the world map, which has no table.
    for (std::size_t i = 1; i < world.scenes.size(); ++i) printer.Print(world.scenes[i]);
}
