#pragma once

#include "Widgets/BaseButton.h"

namespace OlvexApp {

/// Shows one property of the player, such as the friend code. With `copyToClipboard`, a tap copies its value.
class UserPropertyView : public BaseButton
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(EProperty property MEMBER m_Property)
    /// The id of a text with a "{VALUE}". Without an id, only the value is shown.
    Q_PROPERTY(QString textLocalizationId MEMBER m_TextLocalizationId)
    Q_PROPERTY(bool copyToClipboard MEMBER m_CopyToClipboard)
    Q_PROPERTY(QString text MEMBER m_Text NOTIFY updated)

public:
    enum EProperty
    {
        Name,
        FriendCode,
        SupportID,
        Phone
    };
    Q_ENUM(EProperty)

    QString GetValue() const;

signals:
    void updated();

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void Draw();
    void Copy(BaseButton*);

    EProperty m_Property = Name;
    QString m_TextLocalizationId;
    bool m_CopyToClipboard = false;
    QString m_Text;
};

}
