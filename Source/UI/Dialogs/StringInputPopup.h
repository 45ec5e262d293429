/*
 * A popup with a text field and two buttons: one hands the text to a handler, the other reports
 * that the player gave up. `Open` fills it in, and `OnCreated` connects the buttons that QML has
 * put into the properties.
 */
#pragma once

#include "Handler.h"
#include "Manager/Popup.h"
#include "Widgets/BaseButton.h"
#include "Widgets/InputField.h"

namespace OlvexApp {

/// Asks the player for one line of text.
class StringInputPopup : public Popup
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString title MEMBER m_Title NOTIFY changed)
    Q_PROPERTY(QString description MEMBER m_Description NOTIFY changed)
    Q_PROPERTY(OlvexApp::BaseButton* confirmButton MEMBER m_ConfirmButton)
    Q_PROPERTY(OlvexApp::BaseButton* cancelButton MEMBER m_CancelButton)
    Q_PROPERTY(OlvexApp::InputField* inputField MEMBER m_InputField)

public:
    using InputMode = OlvexApp::InputMode;

    /// Without a mode the player may write anything, as long as they like.
    static void Open(const QString& title, const QString& desc, const InputMode& mode = {},
                     Handler<QString> result = {}, Handler<> cancel = {});

signals:
    void changed();

protected:
    void OnCreated() override;

private:
    void Confirm(BaseButton*);
    void Cancel(BaseButton*);

    QString m_Title;
    QString m_Description;
    // QML must assign the controls before `OnCreated`, which uses the buttons without a null
    // check.
    BaseButton* m_ConfirmButton = nullptr;
    BaseButton* m_CancelButton = nullptr;
    InputField* m_InputField = nullptr;
    Handler<QString> m_Result;
    Handler<> m_Cancel;
};

}
