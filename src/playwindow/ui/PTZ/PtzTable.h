#pragma once

#include <VexaGUIToolkit/TableView.h>

#include <QAbstractTableModel>

/** What the panel's tables have in common: each row is a number, a name, and buttons for what can be done with it. */
class PtzTableModel : public QAbstractTableModel
{
    Q_OBJECT
public:
    enum Column
    {
        NumberColumn,
        NameColumn,
        OperationColumn,
        ColumnCount
    };

    using QAbstractTableModel::QAbstractTableModel;

    int columnCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : ColumnCount;
    }
    QVariant data(const QModelIndex& index, int role) const override;

protected:
    struct Button
    {
        /** A file in the folder of menu pictures; null for no button. */
        const char* picture = nullptr;
        QString toolTip;
        bool dimmed = false;
    };
    enum class Look
    {
        Usable,
        Empty,
        Running
    };
    struct Row
    {
        /** 0 for a row that isn't numbered. */
        int number = 0;
        QString name;
        Look look = Look::Empty;
        /** From left to right. */
        Button call, change, clear;
    };

    virtual Row rowAt(int row) const = 0;
    void refreshRow(int row) { emit dataChanged(index(row, 0), index(row, ColumnCount - 1)); }
};

/** Shows a PtzTableModel. The name takes the room that the rest leaves. */
class PtzTable : public VexaGUIToolkit::CTableView
{
    Q_OBJECT
public:
    explicit PtzTable(QWidget* parent = nullptr);

    void setModel(QAbstractItemModel* model) override;
};
