#pragma once

#include <Halvine/LogicModel.h>

#include <QIcon>

namespace Kavrix
{

/** The site's areas and cameras. Each camera has a button for live view, and rows that are searched are coloured. */
class CameraModel : public Halvine::CLogicModel
{
    Q_OBJECT

public:
    explicit CameraModel(QObject* parent = nullptr);

    QVariant data(const QModelIndex& index, int role) const override;

    /** Empty for a row of another kind. */
    static std::string GetCameraId(const QModelIndex& index);
    static std::string GetGroupId(const QModelIndex& index);

    static QIcon GetStateIcon(bool online, bool enabled, bool playing);
    void SetCameraStateIcon(const QModelIndex& index, bool playing);

public slots:
    /** Writes into the new rows. A filter must know them by then, so this is connected after it. */
    void OnGroupRowsAdd(const QModelIndex& miParent, int iStart, int iEnd);

private:
    void offerLiveView(const QModelIndex& index, const QString& text);
};

} // namespace Kavrix
