#pragma once

#include <string>

namespace vexacore
{
class ICamera;
class ILocalDataManager;
} // namespace vexacore

namespace Salvik
{

/** Once at start-up, before the first preview. The local data say where pictures and recordings go; there is no
 *  short-message manager here: pass null. */
bool InitSalvik(void* shortMessageManager, vexacore::ILocalDataManager* localData);
void UninitSalvik();

/** Before a recording gets another name: should the client be killed meanwhile, its next start looks for both. */
void RecordingGetsName(const std::string& path, const std::string& newPath);

/** The digest of a text as lower-case hexadecimal: mode 1 is SHA-256. Returns 0 when it can't be made. */
int SHAEncrypt(std::string& result, const std::string& text, int mode);

/** Sends a camera's track command; 35 stops the memory cruise of the given number. */
bool TrackEx(vexacore::ICamera* camera, unsigned command, int number);

/** Checks the key of a running cloud stream. */
class CRuvexDataMgr
{
public:
    /** False when the stream's camera has gone or rejects the key. */
    static bool CheckStreamKey(const std::string& streamGuid, const std::string& key);
};

} // namespace Salvik
