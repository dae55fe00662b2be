#include <Halvine/DownloadComm.h>

#include <gmock/gmock.h>

using namespace testing;
using Halvine::DownloadComm;

namespace
{

bool report(const std::string& guid, const std::string& updateType, int progress = 0)
{
    protocol::ShowDownloadProgressRequestData request;
    protocol::ProgressD& task = request.progressDList.emplace_back();
    task.guid = guid;
    task.updateType = updateType;
    task.progress = progress;
    return DownloadComm::DownloadProgress(request);
}

} // namespace

TEST(Downloads, KeepTheLatestReportAndCarryOperationsBack)
{
    DownloadComm& list = DownloadComm::Instance();
    std::vector<std::string> operations;
    QObject context;
    QObject::connect(&list, &DownloadComm::operateDownload, &context, [&](const auto& request) {
        EXPECT_TRUE(request.foundKeys.contains("operationList"));
        for (const protocol::Operation& entry : request.operationList) {
            operations.push_back(entry.operationType + " " + entry.guid);
            report(entry.guid, "update"); // as a download does from within the call
        }
    });

    EXPECT_TRUE(report("a", "add"));
    EXPECT_TRUE(report("a", "update", 40));
    ASSERT_EQ(list.tasks().size(), 1u);
    EXPECT_EQ(list.tasks()[0].progress, 40);

    list.pause("a");
    list.resume("a");
    list.remove("a");
    EXPECT_THAT(operations, ElementsAre("pause a", "continue a", "delete a"));
    report("a", "manualStop");
    EXPECT_TRUE(list.tasks().empty()) << "a late report must not bring a removed task back";
}

TEST(Downloads, RefuseOneTaskTooMany)
{
    DownloadComm& list = DownloadComm::Instance();
    list.setLimit(1);
    EXPECT_TRUE(report("a", "add"));
    EXPECT_FALSE(report("b", "add"));
    EXPECT_TRUE(report("a", "autoStop", 100));
    EXPECT_TRUE(report("b", "add"));
    list.remove("a");
    list.remove("b");
    list.setLimit(64);
}
