#pragma once

#include <Keel/Error.h>

#include <QDialog>
#include <QTimer>
#include <QtConcurrent>

namespace VexaGUIToolkit
{

/** Turns while something is done that the user has to wait for. He can't close it. */
class CChaseDialog : public QDialog
{
    Q_OBJECT
public:
    CChaseDialog(QWidget* parent, const QString& text);

    void reject() override {}

public slots:
    void OnImmediatelyStopChase() { accept(); }

protected:
    void paintEvent(QPaintEvent* event) override;
    void showEvent(QShowEvent* event) override;

private:
    QTimer turning;
    int angle = 0;
};

class CWaitWatcher
{
public:
    /** Runs work on another thread and gives its result, with the last error that it left. Meanwhile the windows live
     *  on, but take no input. What the caller holds may be gone afterwards. When the parent goes, this returns at once
     *  and without the result, while the work goes on: it needs copies of all that it uses. */
    template <class Work>
    static std::invoke_result_t<Work> RunWithWaitDialog(Work work, QWidget* parent, const QString& text)
    {
        struct Done
        {
            std::invoke_result_t<Work> result;
            Keel::Error::ErrorCode error;
        };
        // The parent may die meanwhile, and take the dialog along.
        const QPointer<CChaseDialog> dialog = new CChaseDialog(parent, text);
        QFutureWatcher<Done> watcher;
        QObject::connect(&watcher, &QFutureWatcherBase::finished, dialog.data(),
                         &CChaseDialog::OnImmediatelyStopChase);
        watcher.setFuture(QtConcurrent::run([work = std::move(work)]() mutable {
            Keel::Error::SetLastError({});
            auto result = work();
            return Done{std::move(result), Keel::Error::GetLastError()};
        }));
        dialog->exec();
        // Nobody waits for the result of a device that may hang.
        if (!dialog) return {};
        delete dialog;
        const Done done = watcher.result();
        Keel::Error::SetLastError(done.error);
        return done.result;
    }
};

} // namespace VexaGUIToolkit
