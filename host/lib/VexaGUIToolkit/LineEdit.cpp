/*
 * Provides a password field with an eye button that reveals its text, and a validator that picks
 * its expression by a rule number and tidies pasted text before it refuses it.
 */
#include <VexaGUIToolkit/LineEdit.h>

#include <QAction>
#include <QIcon>

namespace VexaGUIToolkit
{

namespace
{

QRegularExpression expressionOf(int rule)
{
    switch (rule) {
    case 16:
        // Printable ASCII without the space, at most 64 characters.
        return QRegularExpression("[\\x21-\\x7e]{0,64}");
    case 64:
        return QRegularExpression("[^\\\\/:*?\"<>|\\x00-\\x1f]{0,64}");
    default:
        return QRegularExpression(".*");
    }
}

} // namespace

CFancyPasswordLineEdit::CFancyPasswordLineEdit(QWidget* parent) : CLineEdit(parent)
{
    setEchoMode(Password);
    QAction* eye = addAction(QIcon(":/VexaGUIToolkit/Images/Eye.svg"), TrailingPosition);
    eye->setCheckable(true);
    connect(eye, &QAction::toggled, this, [this](bool shown) { setEchoMode(shown ? Normal : Password); });
}

CRegExpValidator::CRegExpValidator(int rule, QObject* parent)
    : QRegularExpressionValidator(expressionOf(rule), parent)
{
}

QValidator::State CRegExpValidator::validate(QString& text, int& cursor) const
{
    // A copy, so that the first try leaves the caller's cursor alone.
    int end = cursor;
    const State state = QRegularExpressionValidator::validate(text, end);
    if (state != Invalid) return state;
    // What was pasted ends at the cursor, perhaps with the end of its line, which nobody sees.
    const QString entered = text.left(cursor).trimmed();
    // Under rule 16, "abc" with a line end and the cursor at 4 becomes "abc" with the cursor at 3,
    // and passes. Text behind the cursor stays as it is.
    text.replace(0, cursor, entered);
    cursor = entered.size();
    return QRegularExpressionValidator::validate(text, cursor);
}

} // namespace VexaGUIToolkit
