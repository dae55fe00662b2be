/*
 * Inserts text into a line edit with a validator and checks what is kept and where the cursor ends
 * up.
 */
#include <VexaGUIToolkit/LineEdit.h>

#include <gtest/gtest.h>

namespace
{

TEST(RegExpValidator, TakesACopiedLineWithoutItsEnd)
{
    constexpr int streamKey = 16;
    constexpr int fileName = 64;
    // The bar in the last column marks the cursor. White space around a key is dropped, while a
    // file name keeps its blanks; a refused character leaves the text as it was.
    const struct
    {
        int rule;
        const char *before, *behind, *pasted, *then;
    } cases[] = {
        {streamKey, "", "", "Lantern7\r\n", "Lantern7|"},
        {streamKey, "", "", "\tLantern7 ", "Lantern7|"},
        {streamKey, "Lantern", "", "7\n", "Lantern7|"},
        {streamKey, "", "7", "Lantern\n", "Lantern|7"},
        {streamKey, "", "Lantern7", " ", "|Lantern7"},
        {streamKey, "Lantern7", "", "\xc3\xa9\n", "Lantern7|"},
        {fileName, "North ", " Gate", "2\n", "North 2| Gate"},
        {fileName, "North", "", " ", "North |"},
    };
    for (const auto& each : cases) {
        QLineEdit edit;
        edit.setValidator(new VexaGUIToolkit::CRegExpValidator(each.rule, &edit));
        edit.setText(QString(each.before) + each.behind);
        edit.setCursorPosition(int(qstrlen(each.before)));
        // insert() goes through the validator, while setText() above doesn't.
        edit.insert(each.pasted);
        EXPECT_EQ(edit.text().insert(edit.cursorPosition(), '|').toStdString(), each.then);
    }
}

} // namespace
