/*
 * Checks that the packages manager turns down bad requests with a line in the log and sends only
 * what is allowed. The avatar manager has to be set up first, with its avatars and a chosen one,
 * because ownership is judged by that.
 */
#include "driftpeak/core/packages/PackagesManager.hpp"

#include <gmock/gmock.h>

#include "driftpeak/core/RegisterGeneratedCode.hpp"
#include "driftpeak/core/avatar/AvatarManager.hpp"
#include "support/RegistryScope.hpp"
#include "support/TraceLines.hpp"

namespace driftpeak::core {
namespace {

using testing::ElementsAre;

constexpr std::int32_t PLAYER = 7;
constexpr std::int32_t AVATAR = 8;
constexpr std::int32_t STRANGER = 9;

TEST(PackagesManager, AsksOnlyForWhatThePlayerMayHave) {
    RegisterGeneratedCode();
    test::RegistryScope registry;
    const auto avatars = platform::Make<AvatarManager>();
    common::ManagerA::SetManager(AvatarManager::DEFINITION, avatars);
    avatars->Init();
    // Each pair is an avatar and its player: 7 and 8 belong to player 7, while 9 belongs to
    // itself.
    for (const auto& [id, player] : {std::pair(PLAYER, PLAYER), {AVATAR, PLAYER}, {STRANGER, STRANGER}}) {
        const auto avatar = std::make_shared<Avatar>();
        avatar->id = id;
        avatar->avatarPlayerId = player;
        avatars->CacheLogic().PutAvatar(avatar);
    }
    ChooseAvatarResponse chosen;
    chosen.avatarId = PLAYER;
    registry.channel->Answer(std::move(chosen));

    const auto manager = platform::Make<PackagesManager>();
    manager->Init();
    test::TraceLines log;
    manager->GetUnconsumedPackage(STRANGER);
    manager->ConsumePackages({});
    // The empty element is reported and left out. Nothing remains then, so the same call also
    // reports an empty list.
    manager->GetPackagesForEvent({nullptr});
    EXPECT_THAT(log.lines,
                ElementsAre("ERROR - PackagesManager::GetUnconsumedPackage --> Avatar is not yours: 9",
                            "ERROR - PackagesManager::ConsumePackages --> List is empty",
                            "ERROR - PackagesManager::GetPackagesForEvent --> element in list is not "
                            "PackageDefinitionInfo",
                            "ERROR - PackagesManager::GetPackagesForEvent --> List is empty"));
    EXPECT_TRUE(registry.channel->sent.empty());
    // Avatar 8 is not the chosen one but has the same player, so its request goes out.
    manager->GetUnconsumedPackageByType(AVATAR, PackageTypes::LOOT);
    EXPECT_EQ(registry.channel->sent.size(), 1u);
}

}  // namespace
}  // namespace driftpeak::core
