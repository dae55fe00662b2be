/*
 * A combo box type of the toolkit's own, based on QComboBox.
 */
#pragma once

#include <QComboBox>

namespace VexaGUIToolkit
{

class CComboBox : public QComboBox
{
    Q_OBJECT
public:
    explicit CComboBox(QWidget* parent = nullptr);
};

} // namespace VexaGUIToolkit
