#pragma once

#include "Waiting.h"
#include "host/world/World.h"

#include <Ostrel/AIInterface.h>

#include <QLibrary>
#include <QTableView>
#include <QTemporaryDir>
#include <QTreeView>
#include <gmock/gmock.h>

/** The real panel in a host's window, with settings and pictures in a folder of its own. */
class LoadedPanel : public testing::Test
{
protected:
    LoadedPanel();
    ~LoadedPanel() override;

    /** Puts the panel away and makes a new one, as a restart of the host does. */
    void restart();
    void setSetting(int key, const QString& text);
    QString setting(int key) const;

    template <class T = QWidget>
    T& find(const char* name) const
    {
        T* found = panel->findChild<T*>(name);
        if (!found) throw std::runtime_error(std::string("no widget ") + name);
        return *found;
    }
    void click(const char* name) const;

    QTreeView& tree() const { return find<QTreeView>("treeView"); }
    QModelIndex rowOf(const QString& camera) const;
    void doubleClickCamera(const QString& camera) const;
    void doubleClickRow(const QModelIndex& row) const;
    /** Whether the panes come to show the cameras of these names; an empty one stands for an idle pane. */
    bool shows(const QString& first, const QString& second) const;

    void raise(const char* cameraId, int category = 2, int eventCode = 100405) const;
    int listedAlarms() const;
    /** What a label says in the first row of the card that is listed on top. */
    QString topCard(const char* label) const;
    QStringList savedPictures(const QString& in = "pictures") const;

    static QLibrary library;
    QTemporaryDir folder;
    world::World& site = world::World::instance();
    std::unique_ptr<QWidget> window;
    ostrel::IAIWidget* panel = nullptr;
};
