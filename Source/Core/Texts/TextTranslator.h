#pragma once

#include "Component.h"
#include "Texts/Localization.h"

namespace OlvexApp {

/// Put it into a text element: it sets the element's text, or another `property`, to the text with this
/// localisation id, in the player's language:
///
///     RtlText { TextTranslator { textId: "lbl_confirm" } }
///     TextBox { TextTranslator { textId: "lbl_search_name"; property: "placeholder" } }
class TextTranslator : public Behaviour
{
    Q_OBJECT
    Q_PROPERTY(QString textId MEMBER m_Id WRITE SetTextId)
    Q_PROPERTY(QString fallback MEMBER m_Fallback)
    Q_PROPERTY(QString property MEMBER m_Property)
    Q_PROPERTY(int flags MEMBER m_Flags)
    QML_ELEMENT

public:
    enum EFlags
    {
        None = 0,
        /// Aligns the text to the side where its language begins.
        Alignment = 1
    };
    Q_ENUM(EFlags)

    void SetTextId(const QString& id);
    void UpdateText(ELanguage language);

protected:
    void componentComplete() override;
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void OnLanguageChanged(const LanguageChanged& event) { UpdateText(event.Language); }

    QString m_Id;
    bool m_IsShown = false;
    QString m_Fallback;
    QString m_Property = QStringLiteral("text");
    int m_Flags = None;
};

}
