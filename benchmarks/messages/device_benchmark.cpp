#include "protocol/device/Device.h"
#include "protocol/framework/JsonTree.h"
#include "protocol/framework/ParsedJson.h"

#include <benchmark/benchmark.h>
#include <cjson/cJSON.h>
#include <nlohmann/json.hpp>

#include <malloc.h>

#include <algorithm>
#include <memory>

// Device records from text to objects and back to text, beside nlohmann::json mapping the same fields.

namespace protocol
{

using nlohmann::json;

// nlohmann's own macro stops at 63 fields, so the device record is mapped by hand below.
#define MAP NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE_WITH_DEFAULT
MAP(Channel, type, guid, name, no, enable, online, enablePicture)
MAP(Task, guid, name, ID, monitorPointIndex, channelNo, enable, online)
MAP(AlarmInput, type, guid, name, no, online)
MAP(AlarmOutput, guid, name, no, online)
MAP(Radar, guid, name, no, online)
MAP(Door, guid, name, no, online, location)
MAP(CardReader, guid, name, no, online, doorNo)
MAP(LaneController, guid, name, no, online)
MAP(Relay, guid, name, no, type, online, distractNo)
MAP(Partition, guid, name, no, online)
MAP(Zone, guid, name, no, online, partitionNo, detectorType)
MAP(SwitchPort, guid, name, no, type)
MAP(AudioInput, guid, name, no, online)
MAP(Broadcast, guid, name, no, online, childDevID, childDevIndex)
MAP(LoginFailParam, lock, retryTimes, lockTime)
MAP(DeviceUpgrade, state, progress, code, version, newVersion, content)
#undef MAP

// clang-format off
#define DEVICE_FIELDS(FIELD) \
    FIELD(guid) FIELD(alias) FIELD(deviceCategory) FIELD(deviceType) FIELD(deviceClass) FIELD(addMode) \
    FIELD(address) FIELD(port) FIELD(deviceInfo) FIELD(username) FIELD(password) FIELD(serialNo) \
    FIELD(loginMode) FIELD(enableDDNS) FIELD(useTls) FIELD(upnpMappingMode) FIELD(deviceMode) \
    FIELD(encrypt) FIELD(streamKey) FIELD(isOnline) FIELD(code) FIELD(loginIp) FIELD(loginPort) \
    FIELD(httpPort) FIELD(loginFailParam) FIELD(startChanNo) FIELD(startDChanNo) FIELD(startTalkDChan) \
    FIELD(audioChanNum) FIELD(encodeType) FIELD(softwareVersion) FIELD(supportWeb) \
    FIELD(supportWebInsert) FIELD(showClientRemote) FIELD(supportClientVCAConfig) FIELD(securityHasSet) \
    FIELD(support) FIELD(support1) FIELD(support2) FIELD(support4) FIELD(multiStreamProto) \
    FIELD(componentId) FIELD(encryptLevel) FIELD(sdkLoginMode) FIELD(supportZUNO) \
    FIELD(loginAbnormalEnable) FIELD(loginTime) FIELD(ipAddress) FIELD(failTimes) FIELD(deviceUpgrade) \
    FIELD(access_key) FIELD(secret_key) FIELD(channelList) FIELD(taskList) FIELD(alarmInputList) \
    FIELD(alarmOutputList) FIELD(radarList) FIELD(doorList) FIELD(cardReaderList) \
    FIELD(laneControllerList) FIELD(relayList) FIELD(partitionList) FIELD(zoneList) FIELD(portList) \
    FIELD(audioInputList) FIELD(broadcastList) FIELD(AudioCompliance) FIELD(analyzeSupportNewTask) \
    FIELD(supportTextSearch) FIELD(textSearchMaxNum)
// clang-format on

void to_json(json& target, const DeviceResponse& device)
{
#define WRITE(name) target[#name] = device.name;
    DEVICE_FIELDS(WRITE)
#undef WRITE
}

void from_json(const json& source, DeviceResponse& device)
{
#define READ(name)                                                                                           \
    if (const auto item = source.find(#name); item != source.end()) item->get_to(device.name);
    DEVICE_FIELDS(READ)
#undef READ
}

} // namespace protocol

namespace
{

using protocol::DeviceResponse;
using protocol::DeviceResponseListData;

/** Devices as a site has them: a few cameras each, some alarm lines and a door. */
std::string devices(int count)
{
    DeviceResponseListData list;
    for (int i = 0; i < count; ++i) {
        DeviceResponse& device = list.deviceResponseList.emplace_back();
        const std::string id = std::to_string(100000 + i);
        device.guid = "3f2504e0-4f89-11d3-9a0c-0305e8" + id;
        device.alias = "Crossing " + id;
        device.address = "10.11.12." + std::to_string(i % 250);
        device.port = 8000;
        device.username = "operator";
        device.serialNo = "DS-7700-" + id;
        device.softwareVersion = "V5.6.800 build 210628";
        device.isOnline = true;
        device.channelList.resize(4);
        for (int no = 0; no < 4; ++no) {
            device.channelList[no].guid = device.guid + "-" + std::to_string(no);
            device.channelList[no].name = "Camera " + std::to_string(no);
            device.channelList[no].no = no;
        }
        device.alarmInputList.resize(2);
        device.alarmOutputList.resize(2);
        device.doorList.resize(1);
    }
    return CompactJsonText(list);
}

void report(benchmark::State& state, const std::string& text)
{
    state.SetBytesProcessed(static_cast<std::int64_t>(state.iterations() * text.size()));
}

void readTree(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        cJSON* tree = cJSON_Parse(text.c_str());
        benchmark::DoNotOptimize(tree);
        state.PauseTiming();
        cJSON_Delete(tree);
        state.ResumeTiming();
    }
    report(state, text);
}

void parseRecords(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    const JsonTree tree(cJSON_Parse(text.c_str()));
    for (auto _ : state) {
        auto list = std::make_unique<DeviceResponseListData>(tree.get());
        benchmark::DoNotOptimize(list);
        state.PauseTiming();
        list.reset();
        state.ResumeTiming();
    }
    report(state, text);
}

void readRecords(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        const protocol::ParsedJson json(text);
        const DeviceResponseListData list(json.root());
        benchmark::DoNotOptimize(list.deviceResponseList.data());
    }
    report(state, text);
}

void readNlohmann(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        const auto list =
            nlohmann::json::parse(text).at("deviceResponseList").get<std::vector<DeviceResponse>>();
        benchmark::DoNotOptimize(list.data());
    }
    report(state, text);
}

void roundTripRecords(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        const protocol::ParsedJson json(text);
        benchmark::DoNotOptimize(CompactJsonText(DeviceResponseListData(json.root())));
    }
    report(state, text);
}

void roundTripNlohmann(benchmark::State& state)
{
    const std::string text = devices(static_cast<int>(state.range(0)));
    for (auto _ : state) {
        const auto list =
            nlohmann::json::parse(text).at("deviceResponseList").get<std::vector<DeviceResponse>>();
        benchmark::DoNotOptimize(nlohmann::json{{"deviceResponseList", list}}.dump());
    }
    report(state, text);
}

} // namespace

/** The best of several runs, because a busy machine only ever adds time. */
void compare(benchmark::internal::Benchmark* run)
{
    const auto best = [](const std::vector<double>& times) {
        return *std::min_element(times.begin(), times.end());
    };
    run->Unit(benchmark::kMillisecond)->MinTime(0.1)->Repetitions(15)->ComputeStatistics("best", best);
    run->Arg(2000)->ReportAggregatesOnly();
}

BENCHMARK(readTree)->Apply(compare);
BENCHMARK(parseRecords)->Apply(compare);
BENCHMARK(readRecords)->Apply(compare)->Arg(4000);
BENCHMARK(readNlohmann)->Apply(compare);
BENCHMARK(roundTripRecords)->Apply(compare)->Arg(4000);
BENCHMARK(roundTripNlohmann)->Apply(compare);

int main(int argc, char** argv)
{
    // A long-running client keeps its heap. Without this, each run would mostly fetch the same pages from the system.
    mallopt(M_TRIM_THRESHOLD, 1 << 30);
    mallopt(M_MMAP_THRESHOLD, 1 << 30);
    protocol::ParsedJson::KeepInFewPieces();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
