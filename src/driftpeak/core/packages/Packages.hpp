// Packages: what the server gives to avatars together, such as a loot or the reward for a web code. An avatar
// that is given one owns its content once the package is consumed.
#pragma once

#include "common/core/amf/Message.hpp"
#include "common/core/enumeration/EnumRow.hpp"

namespace driftpeak::core {

// What a package is given for.
enum class PackageTypes : std::int32_t {
    LOOT = -12,
    FINISH_ADVENTURE_STEP_ACTION = -11,
    FINISH_ADVENTURE = -10,
    AVATAR_CURRENCY_CONTAINER = -9,
    AVATAR_LOOK_CONTAINER = -8,
    AVATAR_AREA_CONTAINER = -7,
    AVATAR_INVENTORY_CONTAINER = -6,
    AVATAR_PLAYER_CURRENCY_CONTAINER = -5,
    AVATAR_PLAYER_LOOK_CONTAINER = -4,
    AVATAR_PLAYER_AREA_CONTAINER = -3,
    AVATAR_PLAYER_INVENTORY_CONTAINER = -2,
    WEBCODE = -1,
    DEFAULT = 0,
};
inline constexpr common::EnumRow<PackageTypes> PACKAGE_TYPES[] = {
    ENUM_ROW(PackageTypes, LOOT, 1302291128),
    ENUM_ROW(PackageTypes, FINISH_ADVENTURE_STEP_ACTION, 1298924877),
    ENUM_ROW(PackageTypes, FINISH_ADVENTURE, 1298924772),
    ENUM_ROW(PackageTypes, AVATAR_CURRENCY_CONTAINER, 1292881425),
    ENUM_ROW(PackageTypes, AVATAR_LOOK_CONTAINER, 1292881424),
    ENUM_ROW(PackageTypes, AVATAR_AREA_CONTAINER, 1292881423),
    ENUM_ROW(PackageTypes, AVATAR_INVENTORY_CONTAINER, 1292881422),
    ENUM_ROW(PackageTypes, AVATAR_PLAYER_CURRENCY_CONTAINER, 1292881421),
    ENUM_ROW(PackageTypes, AVATAR_PLAYER_LOOK_CONTAINER, 1292881420),
    ENUM_ROW(PackageTypes, AVATAR_PLAYER_AREA_CONTAINER, 1292881419),
    ENUM_ROW(PackageTypes, AVATAR_PLAYER_INVENTORY_CONTAINER, 1292881418),
    ENUM_ROW(PackageTypes, WEBCODE, 1289405810),
    ENUM_ROW(PackageTypes, DEFAULT, 1286989838),
};
constexpr auto EnumRows(PackageTypes) { return std::span(PACKAGE_TYPES); }

// What kind of thing a package holds.
enum class PackageObjectTypes : std::int32_t {
    ADVENTURE = -6,
    STAT = -5,
    MINIGAME = -4,
    ITEM = -3,
    AVATAR = -2,
    ACHIEVEMENT = -1,
};
inline constexpr common::EnumRow<PackageObjectTypes> PACKAGE_OBJECT_TYPES[] = {
    ENUM_ROW(PackageObjectTypes, ADVENTURE, 1298921697),
    ENUM_ROW(PackageObjectTypes, STAT, 1286989850),
    ENUM_ROW(PackageObjectTypes, MINIGAME, 1286989848),
    ENUM_ROW(PackageObjectTypes, ITEM, 1286989846),
    ENUM_ROW(PackageObjectTypes, AVATAR, 1286989844),
    ENUM_ROW(PackageObjectTypes, ACHIEVEMENT, 1286989842),
};
constexpr auto EnumRows(PackageObjectTypes) { return std::span(PACKAGE_OBJECT_TYPES); }

struct PackageObject : platform::Record {
    RECORD(PackageObject)
    std::int32_t id = 0;
    PackageObjectTypes packageObjectTypeId{};
    std::int32_t foreignId = 0;  // what it is, among the things of its kind
    std::int32_t qty = 0;
    double nameRid = platform::UNSET;
    std::string resourceName;
    std::string resourcePath;
    std::string description;
    std::string resourceForeign;
    bool isAvatarPlayerBased = false;  // goes to the player rather than to one of their avatars
};
struct Packages : platform::Record {
    RECORD(Packages)
    std::int32_t id = 0;
    PackageTypes packageTypeId{};
    std::int32_t foreignId = 0;  // what it is given for, among the things that its type means
    std::string resourceName;
    std::vector<std::shared_ptr<PackageObject>> packageObjects;
};
// A package that an avatar was given.
struct PackageUsedToAvatar : platform::Record {
    RECORD(PackageUsedToAvatar)
    std::int32_t id = 0;
    std::shared_ptr<Packages> packages;
    std::int32_t avatarId = 0;
};
// Names what packages are given for.
struct PackageInfo : platform::Record {
    RECORD(PackageInfo)
    std::int32_t foreignId = 0;
    PackageTypes typeId{};
};

// What the lists in the answers hold is up to the server. The game hands them on as they are.
struct GetUnconsumedPackageRequest : common::AbstractRequest {
    RECORD(GetUnconsumedPackageRequest)
    std::int32_t avatarId = 0;
};
struct GetUnconsumedPackageResponse : common::AbstractResponse {
    RECORD(GetUnconsumedPackageResponse)
    platform::Value UnconsumedPackages = nullptr;
};
struct GetUnconsumedPackageByTypeRequest : common::AbstractRequest {
    RECORD(GetUnconsumedPackageByTypeRequest)
    std::int32_t avatarId = 0;
    PackageTypes typeId{};
};
struct GetUnconsumedPackageByTypeResponse : common::AbstractResponse {
    RECORD(GetUnconsumedPackageByTypeResponse)
    platform::Value unconsumedPackages = nullptr;
};
struct GetPackageByForeignIdRequest : common::AbstractRequest {
    RECORD(GetPackageByForeignIdRequest)
    std::vector<std::shared_ptr<PackageInfo>> packageInfo;
    CONSTRAINTS(Required("packageInfo"))
};
struct GetPackageByForeignIdResponse : common::AbstractResponse {
    RECORD(GetPackageByForeignIdResponse)
    platform::Value packages = nullptr;
};
struct ConsumePackageRequest : common::AbstractRequest {
    RECORD(ConsumePackageRequest)
    std::vector<std::int32_t> unconsumedPackageUsedToAvatarList;  // by the ids of `PackageUsedToAvatar`
};
struct ConsumePackageResponse : common::AbstractResponse {
    RECORD(ConsumePackageResponse)
    platform::Value packagesGiven = nullptr;
};
// Sent without a request.
struct NewPackagesResponse : common::AbstractResponse {
    RECORD(NewPackagesResponse)
};

void RegisterPackageMessages();

}  // namespace driftpeak::core
