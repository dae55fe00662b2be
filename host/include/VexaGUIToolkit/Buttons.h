#pragma once

#include <QCheckBox>
#include <QPushButton>
#include <QToolButton>

namespace VexaGUIToolkit
{

class CPushButton : public QPushButton
{
    Q_OBJECT
public:
    using QPushButton::QPushButton;
};

/** The button that confirms a dialog. */
class CCommandButton : public CPushButton
{
    Q_OBJECT
public:
    using CPushButton::CPushButton;
};

/** A button beside the one that confirms. */
class CSecondaryButton : public CPushButton
{
    Q_OBJECT
public:
    using CPushButton::CPushButton;
};

/** A flat button with its text beside the icon. */
class CToolPushButton : public QToolButton
{
    Q_OBJECT
public:
    explicit CToolPushButton(QWidget* parent = nullptr);
};

/** A check box drawn as a switch. */
class CSwitchBox : public QCheckBox
{
    Q_OBJECT
public:
    using QCheckBox::QCheckBox;
};

} // namespace VexaGUIToolkit
