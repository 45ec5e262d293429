/*
 * Writes the values that a theme has for a key to the host item. SetTheme() filters by asset and
 * then calls Apply(), which asks the asset for each value and skips those that come back empty.
 * SetThemeInChildren() starts this for a whole tree of items.
 */
#include "Themes/Themable.h"

#include "Layout/MiscHelper.h"

#include <QQmlProperty>

#include <private/qquicktext_p.h>

namespace OlvexApp {

void ThemableImage::Apply(const ThemeAsset& asset, const QString& theme)
{
    const QUrl sprite = asset.GetSprite(theme, m_Key);
    // Written by property name, so the host can be of any type that has such a property.
    if (!sprite.isEmpty()) QQmlProperty::write(Host(), QStringLiteral("source"), sprite);
    const QColor color = asset.GetColor(theme, m_Key);
    if (color.isValid()) QQmlProperty::write(Host(), QStringLiteral("color"), color);
    const ThemeMaterial* const material = asset.GetMaterial(theme, m_Key);
    if (material) QQmlProperty::write(Host(), QStringLiteral("greyed"), material->Greyed);
}

void ThemableText::Apply(const ThemeAsset& asset, const QString& theme)
{
    auto* const text = qobject_cast<QQuickText*>(Host());
    if (!text) return;
    const QColor color = asset.GetColor(theme, m_Key);
    if (color.isValid()) text->setColor(color);
    // Sizes of 0 or less count as unset. Fractions are cut off: 17.6 gives 17 pixels.
    if (const double size = asset.GetValue(theme, m_Key); size > 0) {
        QFont font = text->font();
        font.setPixelSize(int(size));
        text->setFont(font);
    }
    if (const ThemeMaterial* const material = asset.GetMaterial(theme, m_Key)) {
        // Unlike the other values, a material without an outline has an effect: it removes an
        // outline set earlier.
        text->setStyle(material->Outline.isValid() ? QQuickText::Outline : QQuickText::Normal);
        text->setStyleColor(material->Outline);
    }
}

void ThemableExt::SetThemeInChildren(QQuickItem* object, const ThemeAsset& asset, const QString& theme)
{
    MiscHelper::ForeachComponent<IThemable>(object, true,
                                            [&](IThemable* themable) { themable->SetTheme(asset, theme); });
}

}
