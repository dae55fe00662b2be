#pragma once

#include <string>

namespace vexacore
{
class ICamera;
}

namespace VexaPlayWindow
{

/** Whether the user of a camera's device may choose to see faces and plates in its recordings. */
class PrivacyQuestion
{
public:
    explicit PrivacyQuestion(const vexacore::ICamera& camera);
    /** Waits for the device. One that doesn't answer allows nothing. */
    bool ask() const;

private:
    int login;
    int channel;
    std::string user;
};

} // namespace VexaPlayWindow
