#include <VexaGUIToolkit/Menu.h>
#include <VexaGUIToolkit/Singleton.h>

#include <QAbstractButton>

namespace VexaGUIToolkit
{

void CAction::SetLinkButton(QAbstractButton* button)
{
    if (linkButton) {
        linkButton->disconnect(this);
        disconnect(linkButton);
    }
    linkButton = button;
    if (!button) return;
    const auto follow = [this, button] {
        button->setToolTip(text());
        button->setEnabled(isEnabled());
        if (!isVisible()) button->hide();
    };
    connect(this, &QAction::changed, button, follow);
    connect(button, &QAbstractButton::clicked, this, &QAction::trigger);
    follow();
}

void CAction::setLinkButtonIcon(const QIcon& icon)
{
    if (linkButton) linkButton->setIcon(icon);
}

CActionwithRightIcon::CActionwithRightIcon(QObject* parent) : CAction(parent)
{
    setCheckable(true);
    connect(this, &QAction::toggled, this, &CActionwithRightIcon::showMark);
}

CActionwithRightIcon::CActionwithRightIcon(IconCacheType mark, const QString& text, QObject* parent)
    : CActionwithRightIcon(parent)
{
    setText(text);
    SetRightIcon(mark);
}

void CActionwithRightIcon::SetRightIcon(IconCacheType type)
{
    mark = CUiSingleton<CIconManager>::Instance().GetIconCacheByType(type);
    showMark();
}

void CActionwithRightIcon::showMark() { setIcon(isChecked() ? mark : QIcon()); }

} // namespace VexaGUIToolkit
