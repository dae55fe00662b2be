#pragma once

namespace brenlow
{

/** The client's interface language. */
class CConfigMgr
{
public:
    enum Language
    {
        English = 1,
        Hebrew = 13,
        Arabic = 34
    };

    int language = English;
    bool IsRightToLeft() const { return language == Hebrew || language == Arabic; }
};

/** The client's login to the consumer cloud. */
class CCloudP2PManager
{
public:
    static bool isQeloConnectLogin();
};

} // namespace brenlow
