/*
 * Looks up one value of a theme by key. The public getters differ only in the style member that
 * they pass to Find(), which returns a default-constructed value if nothing is set.
 */
#include "Themes/ThemeAsset.h"

namespace OlvexApp {

template <class T>
T ThemeAsset::Find(const QString& theme, const QString& key, T ThemeStyle::*value) const
{
    for (const ThemeEntry* const entry : Themes) {
        if (entry->Name != theme) continue;
        for (const ThemeStyle* const style : entry->Styles) {
            // A style that leaves this member at its default is passed over. If the first "Title"
            // style has only a colour and the second has size 20, GetValue() returns 20.
            if (style->Key == key && style->*value != T()) return style->*value;
        }
        break;
    }
    return T();
}

QUrl ThemeAsset::GetSprite(const QString& theme, const QString& key) const
{
    return Find(theme, key, &ThemeStyle::Sprite);
}

double ThemeAsset::GetValue(const QString& theme, const QString& key) const
{
    return Find(theme, key, &ThemeStyle::Value);
}

QString ThemeAsset::GetString(const QString& theme, const QString& key) const
{
    return Find(theme, key, &ThemeStyle::String);
}

QColor ThemeAsset::GetColor(const QString& theme, const QString& key) const
{
    return Find(theme, key, &ThemeStyle::Color);
}

const ThemeMaterial* ThemeAsset::GetMaterial(const QString& theme, const QString& key) const
{
    return Find(theme, key, &ThemeStyle::Material);
}

}
