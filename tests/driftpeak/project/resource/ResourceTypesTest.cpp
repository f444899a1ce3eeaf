/*
 * Looks up entries of XML_GROUPS and APIS by number, negative ones included, and expects a null
 * pointer for 3, a number that XML_GROUPS lacks.
 */
#include "driftpeak/project/resource/ResourceTypes.hpp"

#include <gtest/gtest.h>

namespace driftpeak::project {
namespace {

TEST(ResourceTypes, AreFoundByTheirNumbers) {
    EXPECT_EQ(std::size(XML_GROUPS), 99u);
    EXPECT_EQ(GetResourceTypeById(XML_GROUPS, -1)->enumName, "CORE_DB_RESOURCE");
    EXPECT_EQ(GetResourceTypeById(XML_GROUPS, 62)->path, "klanggo.ace");
    EXPECT_EQ(GetResourceTypeById(XML_GROUPS, 3), nullptr);
    EXPECT_EQ(GetResourceTypeById(APIS, -3)->description, "Database data api");
}

}  // namespace
}  // namespace driftpeak::project
