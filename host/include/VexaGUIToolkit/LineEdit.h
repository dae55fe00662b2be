#pragma once

#include <QLineEdit>
#include <QRegularExpressionValidator>

namespace VexaGUIToolkit
{

class CLineEdit : public QLineEdit
{
    Q_OBJECT
public:
    using QLineEdit::QLineEdit;
};

/** A password field whose text shows while the eye at its end is switched on. */
class CFancyPasswordLineEdit : public CLineEdit
{
    Q_OBJECT
public:
    explicit CFancyPasswordLineEdit(QWidget* parent = nullptr);
};

/** What a line edit accepts, by number: 16 a stream key, 64 a name that can be a file name. */
class CRegExpValidator : public QRegularExpressionValidator
{
    Q_OBJECT
public:
    explicit CRegExpValidator(int rule, QObject* parent = nullptr);

    /** Takes a pasted text without the blanks and line breaks around it where they aren't accepted. */
    State validate(QString& text, int& cursor) const override;
};

} // namespace VexaGUIToolkit
