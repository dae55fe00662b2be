/*
 * Checks that loading the messages library leaves the process-wide cJSON hooks as they were.
 */
#include <QLibrary>
#include <cjson/cJSON.h>
#include <gtest/gtest.h>

#include <cstdlib>

TEST(Loading, LeavesTheClientsJsonAllocatorAlone)
{
    static int pieces = 0;
    cJSON_Hooks counting{[](std::size_t size) { return ++pieces, std::malloc(size); },
                         [](void* memory) { --pieces, std::free(memory); }};
    cJSON_InitHooks(&counting);
    // Allocated before loading and freed after it: with replaced hooks the count would stay at 1.
    cJSON* tree = cJSON_CreateNull();
    EXPECT_EQ(pieces, 1);
    QLibrary messages(MESSAGES);
    ASSERT_TRUE(messages.load()) << messages.errorString().toStdString();
    cJSON_Delete(tree);
    EXPECT_EQ(pieces, 0);
}
