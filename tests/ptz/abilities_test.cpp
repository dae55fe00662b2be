#include "PtzTest.h"

#include <Morvant/PTZAbilities.h>

using namespace testing;
using namespace Morvant;

namespace
{

TEST_F(PtzTest, ADeviceTellsWhatItsHeadCanDo)
{
    world::DeviceAbility told = bridge->device().ability();
    told.tracking = true;
    told.ptz.struPreset.iMaxPresetNum = 0;
    told.ptz.struPreset.vecSpecialNo = {33, 95};
    told.ptz.struPatrol.struDwellTime = {15, 1800};
    told.ptz.struPatrol.iDefaultSpeed = 25;
    told.ptz.struRemoveWiper.present = true;
    told.ptz.struRemoveWiper.opt = {"<on>", "\"off\" & dry"};
    bridge->device().setAbility(told);

    const int login = bridge->GetLoginHandle(0);
    std::uint32_t status = 0;
    EventAbility events;
    ASSERT_TRUE(EventAbility::GetEventAbility(events, status, login, 1));
    EXPECT_TRUE(events.struTrack.bTrackEnable);

    PTZAbility head;
    ASSERT_TRUE(PTZAbility::GetPTZAbility(head, status, login, 1));
    EXPECT_TRUE(head.struPreset.bSupport);
    EXPECT_EQ(head.struPreset.iMaxPresetNum, 0);
    EXPECT_EQ(head.struPreset.vecSpecialNo, (std::vector{33, 95}));
    EXPECT_EQ(head.struPatrol.struDwellTime->max, 1800);
    EXPECT_EQ(head.struPatrol.iDefaultSpeed, 25);
    EXPECT_FALSE(head.struPatrol.iPatrolCount || head.struPatrol.struSpeed) << "it told nothing of these";
    EXPECT_EQ(head.struPattern.iMaxPatternNo, 4);
    EXPECT_EQ(head.struRemoveWiper.opt, told.ptz.struRemoveWiper.opt);
}

TEST(PtzAbility, WhatCantBeReadStaysAbsent)
{
    const PTZAbility odd(R"(<a><Preset most="many" special=""/><Patrol speed="1" dwellTime="1,2"/>
                            <RemoveWiper opt=",on,,off," attri="x"/></a>)");
    EXPECT_FALSE(odd.struPreset.iMaxPresetNum || odd.struPatrol.struSpeed || odd.struPattern.bSupport);
    EXPECT_EQ(odd.struPreset.vecSpecialNo, std::vector<int>()) << "an empty list is a list";
    EXPECT_EQ(odd.struPatrol.struDwellTime->min, 1);
    EXPECT_THAT(odd.struRemoveWiper.opt, ElementsAre("on", "off"));
    EXPECT_THAT(odd.struRemoveWiper.attri, ElementsAre("x"));

    for (const char* unread : {"", "no XML", "<a><RemoveWiper opt='on'/>",
                               "<!DOCTYPE a [<!ENTITY e 'on'>]><a><RemoveWiper opt='&e;'/></a>"})
        EXPECT_FALSE(PTZAbility(unread).struRemoveWiper.present) << unread;
    const std::string endless = "<a><RemoveWiper opt='on'/>" + std::string(1'000'000, ' ') + "</a>";
    EXPECT_FALSE(PTZAbility(endless).struRemoveWiper.present);
}

} // namespace
