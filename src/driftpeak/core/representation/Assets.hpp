// Which picture, icon or object stands for what: templates don't name their files, these tables do.
#pragma once

#include <string>

#include "common/core/enumeration/EnumRow.hpp"
#include "platform/base/Numbers.hpp"
#include "platform/record/Record.hpp"

namespace driftpeak::core {

// What an asset is used for. Each use has a folder. Ids above 0 are those of the card game, here and below.
enum class Representations : std::int32_t {
    AREA = -4,
    AVATAR = -3,
    ICON = -2,
    WORLD = -1,
    CARD = 1,
    QUEST = 2,
};
inline constexpr common::EnumRow<Representations> REPRESENTATIONS[] = {
    ENUM_ROW(Representations, AREA, 1300118348),
    ENUM_ROW(Representations, AVATAR, 1298929599),
    ENUM_ROW(Representations, ICON),
    ENUM_ROW(Representations, WORLD),
    ENUM_ROW(Representations, CARD),
    ENUM_ROW(Representations, QUEST),
};
constexpr auto EnumRows(Representations) { return std::span(REPRESENTATIONS); }

// In which surroundings an asset is used. Each has a folder within that of the use.
enum class Contexts : std::int32_t {
    WORLD_EDITOR = -1,
    DEFAULT = 0,
    CARD_GAME = 1,
};
inline constexpr common::EnumRow<Contexts> CONTEXTS[] = {
    ENUM_ROW(Contexts, WORLD_EDITOR),
    ENUM_ROW(Contexts, DEFAULT),
    ENUM_ROW(Contexts, CARD_GAME),
};
constexpr auto EnumRows(Contexts) { return std::span(CONTEXTS); }

enum class AssetTypes : std::int32_t {
    ANIMATION_ASSET = -1,
    GENERIC = 0,
};
inline constexpr common::EnumRow<AssetTypes> ASSET_TYPES[] = {
    ENUM_ROW(AssetTypes, ANIMATION_ASSET, 1306780768),
    ENUM_ROW(AssetTypes, GENERIC, 1306780770),
};
constexpr auto EnumRows(AssetTypes) { return std::span(ASSET_TYPES); }

struct Asset : platform::Record {
    RECORD(Asset)
    std::int32_t id = 0;
    AssetTypes assetTypeId{};
    Representations representationId{};
    Contexts contextId{};
    std::string path;  // the path below these two folders, with the file's extension
};
struct AnimationAsset : Asset {
    RECORD(AnimationAsset)
    bool autoplay = false;
    std::int32_t loopTime = 0;
    double startPosition = platform::UNSET;
};

struct ItemTemplateToAsset : platform::Record {
    RECORD(ItemTemplateToAsset)
    std::int32_t id = 0;
    std::int32_t itemTemplateId = 0;
    std::int32_t assetId = 0;
};
struct AvatarTemplateToAsset : platform::Record {
    RECORD(AvatarTemplateToAsset)
    std::int32_t id = 0;
    std::int32_t avatarTemplateId = 0;
    std::int32_t assetId = 0;
};

void RegisterAssetRecords();

}  // namespace driftpeak::core
