#include "StreamKeyConfigWindow.h"

#include "playwindow/controller/LiveView/StreamKeyCheck.h"
#include "ui_StreamKeyConfigWindow.h"

#include <Salvik/Salvik.h>
#include <VexaGUIToolkit/ColorManager.h>
#include <VexaGUIToolkit/Functions.h>
#include <VexaGUIToolkit/ToolTip.h>
#include <Vexacore/Camera.h>

namespace VexaPlayWindow
{

namespace
{

constexpr QSize popupSize(280, 160);
constexpr int streamKeyRule = 16;

QString rgb(const QColor& color)
{
    return QStringLiteral("rgb(%1, %2, %3)").arg(color.red()).arg(color.green()).arg(color.blue());
}

bool isKeyWrong(vexacore::ICamera& camera, const std::string& cloudStreamId, const QString& key)
{
    constexpr int directDevice = 0;
    constexpr int encryptingDevice = 182;

    const auto device = camera.GetDeviceData();
    if (device.iAccessType == vexacore::CameraDeviceData::ConsumerCloud) {
        const bool opens = cloudStreamId.empty()
                               ? camera.CheckStreamKey(key.toStdString())
                               : Salvik::CRuvexDataMgr::CheckStreamKey(cloudStreamId, key.toStdString());
        if (!opens) return true;
    }
    if (device.iDeviceCategory != directDevice && device.iDeviceCategory != encryptingDevice) return false;
    return CheckStreamKey(camera.GetLoginHandle(0), VexaGUIToolkit::ConvertFromUnicode(key)) ==
           StreamKeyVerdict::Rejected;
}

} // namespace

CStreamKeyConfigWindow::CStreamKeyConfigWindow(int margin, QWidget* parent, bool isPopup)
    : QFrame(parent), form(std::make_unique<Ui::UiStreamKeyConfigWindow>()), margin(margin)
{
    form->setupUi(this);
    form->m_pLineEditStreamKey->setValidator(new VexaGUIToolkit::CRegExpValidator(streamKeyRule, this));
    setFocusProxy(form->m_pLineEditStreamKey);
    SetColors(isPopup);
    connect(form->m_pBtnOK, &QPushButton::clicked, this, &CStreamKeyConfigWindow::OnOKBtnClicked);
    connect(form->m_pLineEditStreamKey, &QLineEdit::returnPressed, this,
            &CStreamKeyConfigWindow::OnOKBtnClicked);
    connect(form->m_pBtnStreamKey, &QPushButton::clicked, this,
            &CStreamKeyConfigWindow::OnStreamKeyBtnClicked);
}

CStreamKeyConfigWindow::~CStreamKeyConfigWindow() = default;

void CStreamKeyConfigWindow::SetColors(bool isPopup)
{
    if (!isPopup) {
        form->m_pLabelInfo->setStyleSheet("color: rgb(255, 255, 255);");
        return;
    }
    setWindowFlags(Qt::Popup | Qt::FramelessWindowHint);
    const VexaGUIToolkit::CColorManager colors;
    const auto skin = VexaGUIToolkit::getSkinType();
    form->m_pPageStreamKeyWindow->setStyleSheet(
        "QWidget#m_pPageStreamKeyWindow{ background: " + rgb(colors.GetHeaderBackgroundColor(skin)) + "; }");
    form->m_pLabelInfo->setStyleSheet("color: " + rgb(colors.GetTitleTextColor(skin)));
}

void CStreamKeyConfigWindow::SetCamera(vexacore::ICamera* newCamera)
{
    if (camera == newCamera) return;
    tasks.forget();
    setChecking(false);
    camera = newCamera;
    // A stored key is no help: the stream has refused it, and the right one would be typed behind it.
    form->m_pLineEditStreamKey->clear();
}

void CStreamKeyConfigWindow::UpdateGeometry()
{
    constexpr QSize smallestForm(260, 140);
    const QSize size = parentWidget()->size() - QSize(2 * margin, margin);
    setGeometry({QPoint(margin, margin), size});
    const bool fits = size.width() >= smallestForm.width() && size.height() >= smallestForm.height();
    form->m_pStackedWidget->setCurrentWidget(fits ? form->m_pPageStreamKeyWindow
                                                  : form->m_pPageStreamKeyButton);
}

void CStreamKeyConfigWindow::OnStreamKeyBtnClicked()
{
    if (!camera) return;
    if (!popup) {
        popup = std::make_unique<CStreamKeyConfigWindow>(margin, nullptr, true);
        connect(popup.get(), &CStreamKeyConfigWindow::SignalStreamKeyCorrect, this, [this] {
            hide();
            emit SignalStreamKeyCorrect();
        });
    }
    popup->SetCamera(camera);
    popup->setFixedSize(popupSize);
    popup->move(PopupPosition());
    popup->form->m_pLineEditStreamKey->setFocus();
    popup->show();
}

void CStreamKeyConfigWindow::hideEvent(QHideEvent* event)
{
    if (popup) popup->hide();
    tasks.forget();
    setChecking(false);
    QFrame::hideEvent(event);
}

QPoint CStreamKeyConfigWindow::PopupPosition() const
{
    constexpr int gap = 6;
    const QPushButton* button = form->m_pBtnStreamKey;
    const QRect window = VexaGUIToolkit::GetIndependentWindow(parentWidget())->geometry();
    QPoint position = button->mapToGlobal(QPoint(button->width() + gap, 0));
    if (position.x() + popupSize.width() + gap > window.right())
        position.rx() -= popupSize.width() + 2 * gap + button->width();
    if (position.y() + popupSize.height() > window.bottom())
        position.ry() += button->height() - popupSize.height();
    return position;
}

void CStreamKeyConfigWindow::OnOKBtnClicked()
{
    if (!camera || !form->m_pBtnOK->isEnabled()) return;
    setChecking(true);
    const QString key = form->m_pLineEditStreamKey->text();
    tasks.run([camera = camera, stream = cloudStreamId, key] { return isKeyWrong(*camera, stream, key); },
              [this, key](bool isWrong) { takeVerdict(isWrong, key); });
}

void CStreamKeyConfigWindow::setChecking(bool checking)
{
    auto* edit = form->m_pLineEditStreamKey;
    // Even an accepted key may be refused by the stream. Marking it isn't enough, as a click takes the mark away.
    if (edit->isReadOnly() && !checking) edit->clear();
    edit->setReadOnly(checking);
    form->m_pBtnOK->setEnabled(!checking);
}

void CStreamKeyConfigWindow::takeVerdict(bool isWrong, const QString& key)
{
    setChecking(false);
    if (isWrong) {
        form->m_pLineEditStreamKey->setFocus();
        VexaGUIToolkit::CToolTip::ShowAbove(*form->m_pLineEditStreamKey, tr("IncorrectStreamKey"));
        return;
    }
    camera->SaveStreamKey(key.toStdString());
    hide();
    emit SignalStreamKeyCorrect();
}

} // namespace VexaPlayWindow
