/*
 * Checks the names that the catalogue gives for vehicle codes, the limit on their length, and the
 * program that builds the table of names. The builder runs as a process of its own on small files
 * in a temporary folder.
 */
#include "vehiclecatalogue/VehicleCatalogue.h"

#include <Keel/StringUtil.h>
#include <gtest/gtest.h>

#include <QFile>
#include <QProcess>
#include <QTemporaryDir>

namespace
{

std::string nameOf(std::uint32_t code)
{
    // Room for 255 bytes and the final null. The call is expected to return 1 for unknown codes
    // too, which get a name that says so.
    char name[256];
    EXPECT_EQ(GetVehicleNameByCode(code, name), 1);
    return Keel::LocalToUTF8(name);
}

} // namespace

TEST(VehicleCatalogue, NamesKnownCodesAndSaysUnknownToTheRest)
{
    const std::pair<std::uint32_t, const char*> cases[] = {
        {0x00000000, "未知"},
        {0xFFFFFFFF, "未知"},
        {0x04010001, "未知"},
        {0x04010101, "AC_Schnitzer-ACS5-2013"},
        {0x04020C81, "阿尔法罗密欧-Giulia-2015,2017四叶草版(背向)"},
        {0x04450301, "兰博基尼-Gallardo-2014,2013,2012,2011,2010,2009,2008,2007,2004"},
        {0x06DC0000, nullptr},
        // Codes that several vehicles share belong to the first.
        {0x04280100, "福特-F150-其它"},
        {0x068D0100, "卡车-集装箱卡车-其它(背向)"},
        {0x04080000, "北京汽车-其它"},
    };
    // A null name stands for a code that must be known, whatever it is called.
    for (const auto& [code, name] : cases) {
        if (name)
            EXPECT_EQ(nameOf(code), name);
        else
            EXPECT_NE(nameOf(code), "未知");
    }
}

TEST(VehicleCatalogue, TooLongNameIsNotCutShort)
{
    // 255 characters just fit. One more leaves the name empty instead of cutting it, while the
    // code is kept.
    EXPECT_EQ(std::string(VehicleNameRecord(1, std::string(255, 'a').c_str()).name).size(), 255u);
    const VehicleNameRecord record(2, std::string(256, 'a').c_str());
    EXPECT_EQ(record.code, 2u);
    EXPECT_STREQ(record.name, "");
}

TEST(VehicleCatalogue, TheBuilderNamesTheLineOfABadRow)
{
    const QTemporaryDir folder;
    // Writes a good first line and the given second one. Returns nothing on success, otherwise the
    // message after the file name, which has to begin with the line number.
    const auto build = [&](const char* secondLine) {
        QFile names(folder.filePath("names.tsv"));
        EXPECT_TRUE(names.open(QIODevice::WriteOnly));
        names.write(QByteArray("00000000\t未知\r\n") + secondLine);
        names.close();
        QProcess builder;
        builder.start(TABLE_BUILDER, {names.fileName(), folder.filePath("rows.inc")});
        EXPECT_TRUE(builder.waitForFinished());
        return builder.exitCode() == 0 ? ""
                                       : QString(builder.readAllStandardError()).section("names.tsv:", 1);
    };
    EXPECT_EQ(build("04010101\tCoupé\r\n").toStdString(), "");
    QFile rows(folder.filePath("rows.inc"));
    ASSERT_TRUE(rows.open(QIODevice::ReadOnly));
    // The octal escape of a carriage return: line ends of \r\n must not get into the names.
    EXPECT_FALSE(rows.readAll().contains("\\015"));
    for (const char* bad :
         {"0401010z\tCar", "zzzzzzzz\tCar", "04010101 Car", "04010101\t", "04010101\tCar 🚗"})
        EXPECT_TRUE(build(bad).startsWith("2: ")) << bad;
}
