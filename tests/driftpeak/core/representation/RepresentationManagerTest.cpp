/*
 * Checks how the cache finds the path of a picture by way of three things: an item template, the
 * links from it to assets, and the context of each asset. The fixture fills the cache directly, so
 * no manager or server is involved.
 */
#include "driftpeak/core/representation/RepresentationManager.hpp"

#include <gmock/gmock.h>

#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

class RepresentationCacheLogicTest : public testing::Test {
protected:
    void Add(std::int32_t assetId, Contexts context, std::int32_t itemTemplateId) {
        const auto asset = std::make_shared<Asset>();
        asset->id = assetId;
        asset->representationId = Representations::CARD;
        asset->contextId = context;
        asset->path = std::to_string(assetId) + ".png";
        mCache.PutAsset(asset);
        Link(assetId, itemTemplateId);
    }
    void Link(std::int32_t assetId, std::int32_t itemTemplateId) {
        const auto link = std::make_shared<ItemTemplateToAsset>();
        // The link takes the id of its asset, so in these tests an asset can have just one link of
        // its own.
        link->id = link->assetId = assetId;
        link->itemTemplateId = itemTemplateId;
        mCache.PutItemTemplateToAsset(link);
    }
    std::string PathOf(std::int32_t itemTemplateId, Representations representation = Representations::CARD) {
        return mCache.GetAssetPathWithDefaultContext(itemTemplateId, representation, Contexts::CARD_GAME)
            .value_or("none");
    }

    RepresentationCacheLogic mCache;
    test::TraceLines mLog;
};

TEST_F(RepresentationCacheLogicTest, FindsThePictureOfTheContextOrTheOrdinaryOne) {
    Add(1, Contexts::DEFAULT, 10);
    Add(2, Contexts::CARD_GAME, 10);
    Add(3, Contexts::DEFAULT, 11);
    // Template 10 has a picture for both contexts and the card game's wins. Template 11 has only
    // the ordinary one, which is used instead.
    EXPECT_EQ(PathOf(10), "asset/cards/cardgame/2.png");
    EXPECT_EQ(PathOf(11), "asset/cards/default/3.png");
    EXPECT_EQ(PathOf(11, Representations::ICON), "none");
    EXPECT_EQ(PathOf(12), "none");

    // This link leads to an asset that doesn't exist. The other links still count.
    Link(4, 11);
    EXPECT_EQ(PathOf(11), "asset/cards/default/3.png");
    EXPECT_THAT(mLog.lines, testing::Contains(testing::HasSubstr("Asset id: 4 no found in cache...")));
    // Asset 3 exists, so it is the representation that finds no path here. In the next line the
    // asset itself is missing.
    EXPECT_FALSE(mCache.GetAssetPathByAssetId(3, static_cast<Representations>(3), Contexts::DEFAULT));
    EXPECT_FALSE(mCache.GetAssetPathByAssetId(9, Representations::CARD, Contexts::DEFAULT));
}

}  // namespace
}  // namespace driftpeak::core
