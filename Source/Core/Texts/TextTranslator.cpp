/*
 * Writes the translation of an id into a property of the host element, and writes it again when
 * the language changes. Before the first write, a new id is only stored; afterwards it shows at
 * once.
 */
#include "Texts/TextTranslator.h"

#include "EventHub.h"

#include <QQmlProperty>

namespace OlvexApp {

// Leaves centred text alone. Otherwise it writes a side and reads the effective alignment back: in
// a mirrored layout, `AlignRight` for Persian comes out as left, so `AlignLeft` is written
// instead.
static void Align(QQuickItem* text, bool toTheRight)
{
    const auto set = [text](Qt::AlignmentFlag side) { text->setProperty("horizontalAlignment", int(side)); };
    const auto isSet = [text](Qt::AlignmentFlag side) {
        return text->property("effectiveHorizontalAlignment").toInt() == side;
    };
    if (isSet(Qt::AlignHCenter)) return;

    const auto side = toTheRight ? Qt::AlignRight : Qt::AlignLeft;
    set(side);
    // A mirrored layout exchanges left and right.
    if (!isSet(side)) set(toTheRight ? Qt::AlignLeft : Qt::AlignRight);
}

/// Prewarmed texts are laid out before their screen opens.
void TextTranslator::componentComplete()
{
    Behaviour::componentComplete();
    UpdateText(Localization::Instance()->Language());
}

void TextTranslator::OnCreated()
{
    EventHub<LanguageChanged>::Subscribe({this, &TextTranslator::OnLanguageChanged});
    UpdateText(Localization::Instance()->Language());
}

void TextTranslator::OnDestroyed()
{
    EventHub<LanguageChanged>::Unsubscribe({this, &TextTranslator::OnLanguageChanged});
}

void TextTranslator::SetTextId(const QString& id)
{
    m_Id = id;
    // While the element is being built, `fallback` and `property` may not be set yet, so the first
    // write is left to `componentComplete` or `OnCreated`.
    if (m_IsShown) UpdateText(Localization::Instance()->Language());
}

void TextTranslator::UpdateText(ELanguage language)
{
    m_IsShown = true;
    QQuickItem* const text = Host();
    // A field's `farsi` is about what the player writes, not about its placeholder.
    if (m_Property == u"text")
        QQmlProperty::write(text, QStringLiteral("farsi"), language == ELanguage::Persian);
    text->setProperty(qUtf8Printable(m_Property),
                      Localization::Instance()->GetText(m_Id, m_Fallback, language));
    if (m_Flags & Alignment) Align(text, Localization::IsRTL(language));
}

}
